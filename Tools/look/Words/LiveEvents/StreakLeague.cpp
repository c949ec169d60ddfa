#include <stdexcept>

#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Tools/look/Visit.h"

namespace {

void SetStreak(Visit&, Arguments words) {
  auto league = PlayerEventManager::Get<InfiniteStreakLeagueEventManager>();
  PlayerEventData* data = league->CurrentEventData();
  if (!data) throw std::runtime_error("The league of winning streaks is not on");
  data->hasQualified = data->qualificationRewardClaimed = true;
  data->eventFtues = {InfiniteStreakLeagueEventManager::FTUE2_KEY};
  data->maxEventLevel = league->GetQualificationRequired() + words[0].Whole();
  data->badges = words[1].Whole();
  ThePlayer().SavePlayerData();
}

void AwaitBeans(Visit& visit, Arguments words) {
  visit.Await([wanted = words[0].Whole()]() -> std::string {
    int beans = PlayerEventManager::Get<InfiniteStreakLeagueEventManager>()->GetPendingScore();
    return beans == wanted ? "" : Format("There are {0} beans at risk", beans);
  });
}

const Words streakWords("The league of winning streaks, while it is on",
                        {
                            {"streak WINS BEANS",
                             "the player has so many wins in a row, and beans at risk", SetStreak},
                            {"beans COUNT", "so many at risk must come true", AwaitBeans},
                        });

}  // namespace
