#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueSubmitModule.h"

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/StreakLeague/AfterLevel/InfiniteStreakLeagueScoreCounter.h"

REGISTER(InfiniteStreakLeagueSubmitModule)

void InfiniteStreakLeagueSubmitModule::Init(int score, std::function<void()> onSubmit,
                                            std::function<void()> onContinue) {
  _scoreCounter->Init(score);
  _onSubmit = std::move(onSubmit);
  _onContinue = std::move(onContinue);
}
