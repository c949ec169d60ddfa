#include "Scripts/Teams/Chat/Entries/EarnedCoins.h"

#include "Engine/Content/Template.h"
#include "Engine/Scene/World.h"
#include "Scripts/LevelFlow/Rewards/Flying.h"
#include "Scripts/LevelFlow/Rewards/TweenCoinsToHUD.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/UIManager.h"

constexpr float CounterStaysFor = 0.8f, CounterSlides = 0.4f;  // seconds

void FlyEarnedCoins(const SceneObject& from, int coins, std::function<void()> callback) {
  auto flight =
      Templates::Make<TweenCoinsToHUD>("TweenCoinsToHUD", GameCanvas::Instance()->Object());
  if (!flight) return callback ? callback() : void();
  flight->Object()->SetPosition(from.Position());
  Flying::Lift(flight->Object());
  flight->onComplete = [callback = std::move(callback)] {
    bool isLast = World::FindAll<TweenCoinsToHUD>().empty();
    if (Ref<MapHUD> display = UIManager::Instance()->MapHUD(); display && isLast)
      display->HideCoinsOnlyCounter(CounterStaysFor, CounterSlides);
    if (callback) callback();
  };
  flight->TweenToCoinsOnlyCounter(coins);
}
