#include "Scripts/Store/PiggyBank/PostLevelWin_PiggyButton.h"

#include <algorithm>

#include "Engine/Animation/Animator.h"
#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/UI/Tweens/TweenController.h"

REGISTER(PostLevelWin_PiggyButton)

namespace {

PostLevelWinManager& Win() { return PostLevelWinManager::Instance(); }

}  // namespace

void PostLevelWin_PiggyButton::Init(Notify<bool>& isSkipping, Notify<bool>& isPaused) {
  _isSkipping = &isSkipping;
  _isPaused = &isPaused;
  isPaused.Changed().Add(
      Bind([this](bool, bool paused) { _piggyAnimator->SetSpeed(paused ? 0.f : 1.f); }));
  if (Win().PiggyBankInfo) ShowSavedCoins(Win().PiggyBankInfo->CurrentCoins);
}

void PostLevelWin_PiggyButton::Run(std::function<void()> onComplete) {
  const auto& piggy = Win().PiggyBankInfo;
  if (!piggy || !_isSkipping) return onComplete();
  _onComplete = std::move(onComplete);
  ShowSavedCoins(piggy->CurrentCoins);
  if (piggy->CurrentCoins >= piggy->MaxCoinCount) return _piggyAnimator->SetTrigger("Full");
  _piggyAnimator->SetTrigger("Start");
  bool isFilledNow = Win().PiggyTransitionToFullLevel == Win().LevelId;
  _piggyAnimator->SetTrigger(isFilledNow ? "TransitionToFull" : "Unfull");
}

void PostLevelWin_PiggyButton::StateBehaviorOnEnter(const std::string& state, Animator&) {
  if (!_onComplete || (state != "Piggy_Static" && state != "Piggy_Static_Full")) return;
  _tweenCoinsToPiggy.Stop();
  _tweenCoinsToPiggy = StartRoutine(&PostLevelWin_PiggyButton::TweenCoinsToPiggy);
}

PostLevelWin_PiggyButton::Shares PostLevelWin_PiggyButton::SharesOfReward() const {
  const PostLevelWinManager::PiggyInfo& piggy = *Win().PiggyBankInfo;
  if (_maxCoinsToPiggy >= piggy.MaxCoinCount) return {.coins = Win().CurrencyRewardAmount};
  return {.coins = _maxCoinsToPiggy,
          .perCoin = piggy.RewardAmount / _maxCoinsToPiggy,
          .remainder = piggy.RewardAmount % _maxCoinsToPiggy};
}

Task<> PostLevelWin_PiggyButton::TweenCoinsToPiggy() {
  const int before = Win().PiggyBankInfo->CurrentCoins, most = Win().PiggyBankInfo->MaxCoinCount;
  const Shares shares = SharesOfReward();
  Ref<AudioManager> audio = AudioManager::Instance();
  if (!audio->GlobalMusicPlayer()->IsMusicPlaying(AudioIdentifier::WIN_LEVEL_V2_P2))
    audio->PlaySound(AudioIdentifier::PIGGY_BANK_INTO);

  int transferred = 0;
  for (int i = 0; i < _maxCoinsToPiggy; ++i) {
    if (IsCutShort()) co_return Complete();
    bool isLast = i + 1 == shares.coins;
    transferred += shares.perCoin + (isLast ? shares.remainder : 0);
    DropCoin(before + transferred >= most, isLast);
    ShowSavedCoins(before + transferred);
    co_await Seconds(_coinsToPiggySpawnDuration / static_cast<float>(_maxCoinsToPiggy));
  }
  co_await Until([this] { return AreAllCoinsGone() || _isPaused->Value(); });
  if (_isPaused->Value()) DestroyAllTweeningCoins();
  Complete();
}

void PostLevelWin_PiggyButton::DropCoin(bool isFilling, bool isLast) {
  Ref<SceneObject> coin = Templates::Make(_coinTemplate, Object());
  auto flight = coin ? coin->Get<Tween::TweenController>() : nullptr;
  if (!flight) return;
  coin->SetPosition(_coinToPiggyPath->Start());
  coin->SetLocalScale(_piggyCoinsStartSize);
  _currentlyTweeningCoins.push_back(coin);
  flight->OverrideMoveTarget(_coinToPiggyPath, nullptr, {}, "PiggyEnter");
  flight->OverrideRotateTarget(nullptr, {0, 0, Constants::CoinRotationTargetAngle}, "PiggyEnter");
  flight->OverrideDestroyOnComplete(true);
  flight->Play("PiggyEnter", true, {},
               Bind([this, isFilling, isLast] { TriggerCoinBounce(isFilling, isLast); }));
}

/// Once the piggy bank is full, its slot is plugged, and coins bounce off.
void PostLevelWin_PiggyButton::TriggerCoinBounce(bool isFilling, bool isLast) {
  if (!isFilling) return;
  _piggyCoinSlotPlug->SetActive(true);
  if (!_fxCoinBounce) return;
  _fxCoinBounce->Object()->SetPosition(_coinToPiggyEnd->Position());
  if (isLast)
    _fxCoinBounce->Stop();
  else
    _fxCoinBounce->Play();
}

void PostLevelWin_PiggyButton::ShowSavedCoins(int coins) {
  _coinToPiggyAmountText->SetText(ToText(std::min(coins, Win().PiggyBankInfo->MaxCoinCount)));
}

bool PostLevelWin_PiggyButton::AreAllCoinsGone() const {
  return std::ranges::none_of(_currentlyTweeningCoins,
                              [](const Ref<SceneObject>& coin) { return static_cast<bool>(coin); });
}

void PostLevelWin_PiggyButton::DestroyAllTweeningCoins() {
  for (const Ref<SceneObject>& coin : std::exchange(_currentlyTweeningCoins, {})) {
    if (coin) coin->Destroy();
  }
  if (_fxCoinBounce) _fxCoinBounce->Stop();
}

void PostLevelWin_PiggyButton::Complete() {
  if (auto onComplete = std::exchange(_onComplete, nullptr)) onComplete();
}
