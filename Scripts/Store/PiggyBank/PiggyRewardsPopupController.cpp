#include "Scripts/Store/PiggyBank/PiggyRewardsPopupController.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(PiggyRewardsPopupController)

void PiggyRewardsPopupController::Init(int amount, std::function<void()> callback) {
  _callback = std::move(callback);
  _coinsRewarded = amount;
  _totalCoinsWithReward = ThePlayer().HardCurrencyBalance();
  _totalCoinsBeforeReward = _totalCoinsWithReward - amount;
  _hardCurrencyAmount->SetText(ToText(_totalCoinsBeforeReward));
  _energyAmount->SetText(ToText(ThePlayer().EnergyBalance()));
  _coinsCountText->SetText("x" + ToText(amount));
  AudioManager::Instance()->GlobalMusicPlayer()->PlayMusicThenMapMusic(
      AudioIdentifier::PROGRESSION_CHEST_INTRO);
  PopupController::Init();
}

void PiggyRewardsPopupController::OnUserClick() {
  if (_piggyState == PiggyState::ReadyToBreak) {
    _piggyState = PiggyState::Tween;
    GetAnimator()->SetTrigger("Break");
    AudioManager::Instance()->PlaySound(AudioIdentifier::PIGGY_BANK_COLLECT);
  } else if (_piggyState == PiggyState::ReadyToContinue) {
    _piggyState = PiggyState::Exit;
    AudioManager::Instance()->GlobalMusicPlayer()->PlayMapMusic();
    ClosePopup();
  }
}

void PiggyRewardsPopupController::StateBehaviorOnEnter(const std::string& state, Animator&) {
  if (state == "ReadyToBreak") {
    _piggyState = PiggyState::ReadyToBreak;
  } else if (state == "Break") {
    if (!_coinCounterRoutine.IsRunning())
      _coinCounterRoutine = StartRoutine(&PiggyRewardsPopupController::CountCoins);
  } else if (state == "Continue") {
    _piggyState = PiggyState::ReadyToContinue;
  } else if (state == "Exit") {
    _coinCounterRoutine.Stop();
    for (const Ref<Particles>& effect : _bonusPfx) effect->Stop(true);
    ShowRealBalances();
  }
}

Task<> PiggyRewardsPopupController::CountCoins() {
  co_await Seconds(_updateCoinCountDelay);
  bool isQuick = _maxCoinsToHud < _totalCoinsWithReward;
  int perStep = isQuick ? _coinsRewarded / _maxCoinsToHud : 1;
  int remainder = isQuick ? _coinsRewarded % _maxCoinsToHud : 0;
  int shown = _totalCoinsBeforeReward;
  for (int step = 1; step <= _maxCoinsToHud; ++step) {
    shown += perStep + (step == _maxCoinsToHud ? remainder : 0);
    _hardCurrencyAmount->SetText(ToText(shown));
    co_await Seconds(_updateCoinCountDuration / static_cast<float>(_maxCoinsToHud));
  }
}

void PiggyRewardsPopupController::ShowRealBalances() {
  Ref<MapHUD> display = UIManager::Exists() ? UIManager::Instance()->MapHUD() : nullptr;
  if (display) display->StopWaitingForRewards();
}

void PiggyRewardsPopupController::OnDestroyed() {
  ShowRealBalances();  // even if removed with its scene
  if (auto callback = std::exchange(_callback, nullptr)) callback();
  PopupController::OnDestroyed();
}
