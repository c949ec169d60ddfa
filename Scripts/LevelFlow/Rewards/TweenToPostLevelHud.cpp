#include "Scripts/LevelFlow/Rewards/TweenToPostLevelHud.h"

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/LevelFlow/Rewards/CoinShares.h"
#include "Scripts/LevelFlow/Rewards/Flying.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/LevelFlow/Win/PostLevelWinRewardComponent.h"
#include "Scripts/LevelFlow/Win/WinRules.h"

REGISTER(TweenToPostLevelHud)
REGISTER(TweenCoinsToPostLevelHud)
REGISTER(TweenCakeDecoratorAltCoinsToPostLevelHud)
REGISTER(TweenStarsToPostLevelHud)

constexpr double SecondsBetweenWonCoins = 0.2;

void TweenToPostLevelHud::Init(const Ref<PostLevelWinRewardComponent>& component,
                               Notify<int>& target, Notify<bool>& isSkipping,
                               Notify<bool>& isPaused) {
  _component = component;
  _targetValueSetter = &target;
  IsSkipping = &isSkipping;
  IsPaused = &isPaused;
  initialFrom = component ? component->ScoreComponent().Value() : 0;
  initialTargetValue = target.Value();
}

int TweenToPostLevelHud::Gain() const { return _component->ScoreComponent().Value(); }

void TweenToPostLevelHud::TweenToHud(std::function<void()> onTweenCompleted) {
  StopTweening();
  if (!_component) return onTweenCompleted ? onTweenCompleted() : void();
  _onCompletedTween = std::move(onTweenCompleted);
  _finalValue = _targetValueSetter->Value() + Gain();
  _isTweening = true;
  if (IsInterrupted() || !IsActive()) return StopTweening();
  StartRoutine(&TweenToPostLevelHud::RunFlight);
}

Task<> TweenToPostLevelHud::RunFlight() {
  _component->TweenPathEnd->SetPosition(_targetTransform->Position());
  _component->FadeScore(false);
  co_await FlyItems();
  StopTweening();
}

Task<> TweenToPostLevelHud::FlyItem(std::string state) {
  _component->SetIconActive(false);
  auto item = Templates::Make<Tween::TweenController>(_tweenTemplate.Key(), _component->Object());
  if (!item) co_return;
  _currentlyTweening.push_back(item->Object());
  item->Object()->SetPosition(_component->TweenPath->Start());
  Flying::Lift(item->Object());
  item->OverrideMoveTarget(_component->TweenPath, nullptr, {}, state);
  co_await Flying::Arrival(item);
}

void TweenToPostLevelHud::Tick() {
  if (_isTweening && (IsInterrupted() || !_component)) StopTweening();
}

void TweenToPostLevelHud::StopTweening() {
  if (!std::exchange(_isTweening, false)) return;
  StopRoutines();
  DestroyAllTweenObjects();
  if (_component && Gain() > 0) {
    _component->SetIconActive(false);
    _component->ScoreComponent().SetValue(0);
  }
  _targetValueSetter->SetValue(_finalValue);
  if (auto completion = std::exchange(_onCompletedTween, nullptr)) completion();
}

void TweenToPostLevelHud::DestroyAllTweenObjects() {
  for (const Ref<SceneObject>& item : std::exchange(_currentlyTweening, {})) {
    if (item) item->Destroy();
  }
}

void TweenToPostLevelHud::ResetAll() {
  if (!_component) return;
  _component->ScoreComponent().SetValue(initialFrom);
  _targetValueSetter->SetValue(initialTargetValue);
}

// Coins.

int TweenCoinsToPostLevelHud::CurrencyTotalAmount() const {
  const PostLevelWinManager& win = PostLevelWinManager::Instance();
  return win.CurrencyTotalAmount() + win.CurrencyAdRewardAmount;
}

int TweenCakeDecoratorAltCoinsToPostLevelHud::CurrencyTotalAmount() const {
  return PostLevelWinManager::Instance().AlternativeCurrencyTotalAmount;
}

Task<> TweenCoinsToPostLevelHud::FlyItems() {
  std::vector<int> shares = CoinShares(Gain());
  if (shares.empty() || CurrencyTotalAmount() < 1) co_return;
  for (std::size_t coin = 0; coin + 1 < shares.size(); ++coin) {
    StartRoutine(&TweenCoinsToPostLevelHud::FlyCoin, shares[coin], false);
    co_await Seconds(SecondsBetweenWonCoins);
  }
  co_await FlyCoin(shares.back(), true);
}

Task<> TweenCoinsToPostLevelHud::FlyCoin(int worth, bool isLast) {
  co_await FlyItem("EnterHUD");
  AudioManager::TryPlaySound(CoinSound());
  if (isLast) AudioManager::TryPlaySound(FinalCoinSound());
  AddToHud(worth);
}

// Stars.

int TweenStarsToPostLevelHud::Gain() const {
  return WinRules::IsWonInLeague() ? 0 : TweenToPostLevelHud::Gain();
}

Task<> TweenStarsToPostLevelHud::FlyItems() {
  if (!WinRules::IsWonInLeague()) co_await FlyItem("Enter");
}
