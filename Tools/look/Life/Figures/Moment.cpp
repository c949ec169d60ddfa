#include "Tools/look/Life/Figures/Moment.h"

#include "Engine/Core/Format.h"
#include "Engine/Time/Clock.h"
#include "Engine/Time/Dates.h"
#include "Scripts/Data/Record/ThePlayer.h"

std::string Moment::Today() { return Dates::DayOf(Clock::Utc()); }

std::string Moment::Now() {
  int level =
      PlayerPersistenceManager::IsPlayerLoaded() ? ThePlayer().HighestCompletedLevelId() : 0;
  return Format("{0}, level {1}", Today(), level);
}
