#include "Scripts/Teams/Chat/Entries/EarnedCoins.h"

#include "Engine/Content/Template.h"
#include "Scripts/LevelFlow/Rewards/Flying.h"
#include "Scripts/LevelFlow/Rewards/TweenCoinsToHUD.h"
#include "Scripts/UI/Framework/GameCanvas.h"

void FlyEarnedCoins(const SceneObject& from, int coins, std::function<void()> callback) {
  auto flight =
      Templates::Make<TweenCoinsToHUD>("TweenCoinsToHUD", GameCanvas::Instance()->Object());
  if (!flight) return callback ? callback() : void();
  flight->Object()->SetPosition(from.Position());
  Flying::Lift(flight->Object(), true);
  flight->onComplete = std::move(callback);
  flight->TweenToCoinsOnlyCounter(coins);
}
