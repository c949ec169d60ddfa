#include "Scripts/LiveEvents/Leagues/LeagueProgressBar.h"

#include "Engine/Data/Register.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LiveEvents/Leagues/CommonLeaderboard.h"

REGISTER(LeagueProgressBar)

void LeagueProgressBar::Init(const CommonLeaderboard& league, const std::string& objective) {
  const PlayerEventData* data = league.CurrentEventData();
  if (!data || data->qualificationRewardClaimed) return;
  int required = league.GetQualificationRequired();
  // If nothing is required, the bar is full.
  int total = std::max(required, 1), progress = required < 1 ? total : data->maxEventLevel;
  GenericProgressBarComponent::Init(ContentSprite(objective), _reward, progress, total);
}
