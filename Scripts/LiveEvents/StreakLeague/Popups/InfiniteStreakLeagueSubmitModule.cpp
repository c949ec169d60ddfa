#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueSubmitModule.h"

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/EventCountdown.h"
#include "Scripts/LiveEvents/StreakLeague/AfterLevel/InfiniteStreakLeagueScoreCounter.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"

REGISTER(InfiniteStreakLeagueSubmitModule)

void InfiniteStreakLeagueSubmitModule::Init(int score, std::function<void()> onSubmit,
                                            std::function<void()> onContinue) {
  _scoreCounter->Init(score);
  ShowTimeLeft(_timer, PlayerEventManager::Get<InfiniteStreakLeagueEventManager>(),
               CustomTimer::FormatTimeType::EVENTPOPUP);
  _onSubmit = std::move(onSubmit);
  _onContinue = std::move(onContinue);
}
