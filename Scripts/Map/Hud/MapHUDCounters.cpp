// The counters of the map's display, and the places to which rewards fly.

#include <algorithm>

#include "Engine/Animation/Motion.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Hud/MapLivesPanel.h"
#include "Scripts/UI/Scrim/ScrimController.h"

namespace {

constexpr Vector2 CoinsOnlyShown{45, -45}, CoinsOnlyAway{45, 45};
constexpr float CoinsOnlySlideSeconds = 0.5f, CoinSheenSeconds = 0.6f, CoinBounceSeconds = 0.2f;

}  // namespace

void MapHUD::UpdateCounters() {
  if (!_enableInventoryUpdates) return;
  _livesCounter->UpdateLivesHUD();
  ShowCoins(ThePlayer().HardCurrencyBalance());
  ShowStars(ThePlayer().EnergyBalance());
}

void MapHUD::ShowStars(int stars) {
  _lastUpdatedStarsHUD = stars;
  _energyAmount->SetText(ToText(stars));
}

void MapHUD::UpdateStars() { ShowStars(ThePlayer().EnergyBalance()); }

void MapHUD::ShowCoins(int coins) {
  _lastUpdatedCurrencyHUD = coins;
  _hardCurrencyAmount->SetText(ToText(coins));
  _coinsOnlyCounter->SetText(ToText(coins));
}

bool MapHUD::WaitForCoins(int amount) {
  if (!_enableInventoryUpdates) return false;
  UpdateHUD();
  EnableInventoryUpdates(false);
  ShowCoins(std::max(0, _lastUpdatedCurrencyHUD - amount));
  return true;
}

void MapHUD::StopWaitingForRewards() {
  EnableInventoryUpdates(true);
  UpdateHUD();
}

void MapHUD::AddCurrencyToHUD(int amount) {
  ShowCoins(_lastUpdatedCurrencyHUD + amount);
  Motions::ScaleTo(_currencyLocator, {1, 1, 1}, CoinBounceSeconds).From({1.3f, 1.3f, 1});
}

void MapHUD::SheenCoinHUD() {
  Motions::Number(_coinHUDSheen->Object(), 0, 1, CoinSheenSeconds,
                  [this](float way) { _coinHUDSheen->OwnMaterial().SetNumber("amount", way); });
}

void MapHUD::ShowCoinsOnlyCounter(bool addToScrim) {
  Ref<SceneObject> panel = CoinsOnlyLocator();
  Motions::StopAllOf(panel);  // it may be sliding out
  if (!panel->IsActive()) {
    panel->SetActive(true);
    if (addToScrim) ScrimController::Instance()->AddSceneObjectToActiveScrimLayer(panel);
  }
  Motions::MoveAnchoredTo(panel, CoinsOnlyShown, CoinsOnlySlideSeconds).Ease(Easing::OutBack);
}

void MapHUD::HideCoinsOnlyCounter(float delay, float speed) {
  Ref<SceneObject> panel = CoinsOnlyLocator();
  if (!panel->IsActive()) return;
  Motions::StopAllOf(panel);
  Motion slide = Motions::MoveAnchoredTo(panel, CoinsOnlyAway, speed);
  slide.Delay(delay).Ease(Easing::InBack).OnEnd([panel] {
    ScrimController::Instance()->RemoveSceneObjectFromScrim(panel);
    panel->SetActive(false);
  });
}

Ref<SceneObject> MapHUD::CoinsOnlyLocator() const { return _coinsOnlyCounter->Object()->Parent(); }
