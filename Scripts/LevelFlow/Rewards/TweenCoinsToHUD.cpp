/*
 * Splits an amount into shares and flies a coin for each to the map's counter. TweenCoins makes
 * the counter wait, FlyCoins finds the target and launches the coins at intervals, and each
 * FlyCoin adds its share on landing. They share `_remainder`, the amount not yet counted, which
 * Settle adds in one go if the flight ends early.
 */
#include "Scripts/LevelFlow/Rewards/TweenCoinsToHUD.h"

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Scene/World.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/LevelFlow/Rewards/CoinShares.h"
#include "Scripts/LevelFlow/Rewards/Flying.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(TweenCoinsToHUD)

constexpr int CoinsOfAReward = 5;
constexpr double CoinsOnlyCounterSlide = 0.5, LongestWaitForTopBar = 2;  // seconds

void TweenCoinsToHUD::Fly(const FlightOrder& order) {
  TweenCoins(order.value, CoinsOfAReward, order.scale, order.skipUpdatingHUD);
}

void TweenCoinsToHUD::TweenToCoinsOnlyCounter(int quantity) {
  // Comes first because AwaitTarget chooses this counter only if its locator is active.
  if (Ref<MapHUD> display = UIManager::Instance()->MapHUD()) display->ShowCoinsOnlyCounter(true);
  TweenCoins(quantity, quantity, 1, false);
}

void TweenCoinsToHUD::TweenCoins(int quantity, int numberOfTweens, float scale,
                                 bool skipUpdatingHUD) {
  _display = UIManager::Instance()->MapHUD();
  // Otherwise `_remainder` stays 0, which keeps FlyCoin and Settle from counting anything.
  if (!skipUpdatingHUD && IsDisplayShown()) {
    _remainder = quantity;
    _holdsCounter = _display->WaitForCoins(quantity);
  }
  std::vector<int> shares = CoinShares(quantity, numberOfTweens);
  // Follows the setting of `_remainder`, so that a flight that cannot start still has its amount
  // counted if the display is shown.
  if (shares.empty() || !IsDisplayShown() || !IsActive()) return CancelTween();
  StartRoutine(&TweenCoinsToHUD::FlyCoins, std::move(shares), scale);
}

bool TweenCoinsToHUD::IsDisplayShown() const { return _display && _display->IsActive(); }

Task<Ref<SceneObject>> TweenCoinsToHUD::AwaitTarget() {
  if (Ref<SceneObject> coinsOnly = _display->CoinsOnlyLocator(); coinsOnly->IsActive()) {
    // FlyCoins reads the target's position just once, so the counter needs time to slide into
    // place first.
    co_await Seconds(CoinsOnlyCounterSlide);
    co_return coinsOnly;
  }
  if (MetaGameModeUtils::IsEventOnScene()) co_return nullptr;
  Ref<SceneObject> counter = _display->CurrencyLocator();
  LiftTarget(counter->Parent());
  // Unscaled time keeps the limit working while the game's time is stopped. A bar that is still
  // hidden after 2 seconds is used as the target anyway.
  co_await Until([this, end = Clock::Unscaled() + LongestWaitForTopBar] {
    return !_display || _display->TopUIVisible() || Clock::Unscaled() >= end;
  });
  co_return counter;
}

Task<> TweenCoinsToHUD::FlyCoins(std::vector<int> shares, float scale) {
  Ref<SceneObject> target = co_await AwaitTarget();
  if (!target || !target->IsActive()) co_return CancelTween();
  Flying::EndPathAt(*_coinToHUDPath, target->Position());
  AudioManager::TryPlaySound(AudioIdentifier::COIN_COLLECTION_1);
  for (std::size_t coin = 0; coin < shares.size(); ++coin) {
    // Started but not awaited, so coins overlap: at 0.1 seconds apart, five coins leave within 0.4
    // seconds. With five shares, index 4 is the last.
    StartRoutine(&TweenCoinsToHUD::FlyCoin, shares[coin], scale, coin + 1 == shares.size());
    co_await Seconds(_frequency);
    if (!IsDisplayShown()) co_return CancelTween();
  }
}

Task<> TweenCoinsToHUD::FlyCoin(int worth, float scale, bool isLast) {
  auto coin = Templates::Make<Tween::TweenController>(_coinTweenTemplate.Key(), Object());
  if (!coin || !coin->IsEnabled()) co_return CancelTween();
  float sign = RandomNumberManager::Instance().GenerateFloat(false) > 0.5f ? 1 : -1;
  coin->Object()->SetLocalScale(coin->Object()->LocalScale() * scale);
  coin->OverrideMoveTarget(_coinToHUDPath, nullptr, {}, "EnterHUD");
  coin->OverrideRotateTarget(nullptr, {0, 0, sign * Constants::CoinRotationTargetAngle},
                             "EnterHUD");
  co_await Flying::Arrival(coin);
  if (!IsDisplayShown()) co_return CancelTween();
  AudioManager::TryPlaySound(AudioIdentifier::COIN_SOUND);
  // With 50 in shares of 10, the first landing leaves 40. If the flight is then cut short, Settle
  // adds the 40, and a coin that lands later finds 0 and adds nothing.
  if (_remainder > 0) {
    _remainder -= worth;
    _display->AddCurrencyToHUD(worth);
  }
  if (!isLast) co_return;
  if (!_display->CoinsOnlyLocator()->IsActive()) _display->SheenCoinHUD();
  CancelTween();
}

void TweenCoinsToHUD::Settle() {
  if (!IsDisplayShown()) return;
  if (_remainder > 0) _display->AddCurrencyToHUD(std::exchange(_remainder, 0));
  // Must come after the remainder is cleared, or ReleaseCounter could find this very flight and
  // hand the counter back to it.
  if (_holdsCounter) ReleaseCounter();
}

/// Coins that are still on their way would otherwise be counted a second time as they land.
void TweenCoinsToHUD::ReleaseCounter() {
  for (const Ref<TweenCoinsToHUD>& other : World::FindAll<TweenCoinsToHUD>()) {
    if (other->_remainder == 0) continue;
    // The other flight's Settle repeats the search, so the counter stops waiting only when no
    // flight has anything left to count.
    other->_holdsCounter = true;
    return;
  }
  _display->StopWaitingForRewards();
}
