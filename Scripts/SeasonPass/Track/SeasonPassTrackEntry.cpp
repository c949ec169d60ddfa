#include "Scripts/SeasonPass/Track/SeasonPassTrackEntry.h"

#include "Engine/Data/Register.h"
#include "Scripts/SeasonPass/Prizes/SeasonPassPrizeComponent.h"
#include "Scripts/SeasonPass/Track/SeasonPassProgressLevelIcon.h"

REGISTER(SeasonPassTrackEntry)

void SeasonPassTrackEntry::Init(const ShownSeason& season, int level) {
  _paid->Init(season, level, true);
  _free->Init(season, level, false);
  _icon->Init(season.Config(), level);
}
