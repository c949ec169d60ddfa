// The reward module's two buttons, for which it pauses: the next level and the advertisement.

#include "Engine/Interface/Canvas.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/LevelFlow/Rewards/Flying.h"
#include "Scripts/LevelFlow/Rewards/TweenToPostLevelHud.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/LevelFlow/Win/PostLevelWinModule_Reward.h"
#include "Scripts/LevelFlow/Win/PostLevelWinRewardComponent.h"
#include "Scripts/Store/Ads/AdsManager.h"
#include "Scripts/UI/Framework/UIManager.h"

constexpr AdPlacement DoublingAd = AdPlacement::POST_LEVEL_SEQUENCE;
constexpr double SecondsToAdmireDoubling = 0.5;

void PostLevelWinModule_Reward::Interrupt() {
  CancelAllTweens();
  PauseAnimation(true);
}

// The next level.

void PostLevelWinModule_Reward::OnPlayButtonPressed() {
  if (IsPaused.Value() || std::exchange(_isPrelevelOpen, true)) return;
  AudioManager::TryPlaySound(AudioIdentifier::BUTTON_CLICK);
  MetaGameModeUtils::OnPlayButton(
      BindActive([this, popups = UIManager::Instance()->PopupCount()](bool isOpen) {
        OnNextLevelAnswered(isOpen, popups);
      }));
}

void PostLevelWinModule_Reward::OnNextLevelAnswered(bool isOpen, int popupsBefore) {
  _isPrelevelOpen = isOpen;
  if (!isOpen) return;
  PostLevelWinManager::Instance().PostLevelWinAnalytics(WinModule::rewards,
                                                        WinAction::next_level_open);
  Interrupt();
  CanSkip.SetValue(false);
  FadeAway();
  StartRoutine(&PostLevelWinModule_Reward::FinishAfterPopups, popupsBefore);
}

/// Waits for all popups, because each may open another one.
Task<> PostLevelWinModule_Reward::FinishAfterPopups(int popupsBefore) {
  co_await Until([=] { return UIManager::Instance()->PopupCount() <= popupsBefore; });
  _isPrelevelOpen = false;
  PauseAnimation(false);
  Finish();
}

// The advertisement.

void PostLevelWinModule_Reward::OnAdsV2Pressed() {
  if (_isPrelevelOpen || IsSkipping.Value() || std::exchange(_isAdAskedFor, true)) return;
  AudioManager::TryPlaySound(AudioIdentifier::BUTTON_CLICK);
  Interrupt();
  AdsManager& ads = AdsManager::Instance();
  if (!ads.IsAdReady(DoublingAd, false)) return OnAdClosed();
  Events::AddListener(this, &PostLevelWinModule_Reward::OnAdV2Event);
  ads.ShowAd(DoublingAd);
}

void PostLevelWinModule_Reward::OnAdV2Event(const AdsManagerUpdateEvent& event) {
  using enum AdsManagerUpdateEvent::Status;
  if (event.AdPlacement != DoublingAd) return;
  if (event.AdStatus == REWARDED) {
    _earnedAdReward = true;
    _coinTweener->ResetAll();
    PostLevelWinManager::Instance().RewardedAdsV2();
  } else if (event.AdStatus == CLOSED || event.AdStatus == ERROR_DISPLAY) {
    Events::RemoveListener(this, &PostLevelWinModule_Reward::OnAdV2Event);
    AudioManager::Instance()->GlobalMusicPlayer()->PlayLastMusic();
    OnAdClosed();
  }
}

void PostLevelWinModule_Reward::OnAdClosed() {
  PauseAnimation(false);
  if (!_earnedAdReward) return FinishAfter(0);
  _animator->Play("FadeOut_Title", 0, 1);
  _animator->SetTrigger("Start");
  PostLevelWinManager::Instance().PostLevelWinAnalytics(WinModule::rewards, WinAction::ad_watch);
}

/// Only the coins fly again.
Task<> PostLevelWinModule_Reward::ShowAdReward() {
  ShowRealBalances(false);
  if (!_coinComponent) co_return Finish();
  _coinTweener->ResetAll();
  _coinComponent->SetIconActive(true);
  _coinComponent->SetAlpha(1);
  co_await TweenAdsToHud();

  const PostLevelWinManager& win = PostLevelWinManager::Instance();
  _coinComponent->SetScore(win.CurrencyTotalAmount() + win.CurrencyAdRewardAmount, true);
  AudioManager::TryPlaySound(AudioIdentifier::POST_LEVEL_WIN_BONUS_COINS);
  co_await RealSeconds(SecondsToAdmireDoubling);
  _coinTweener->TweenToHud(ExpectFlight());
  co_await CompleteTweenAll();
}

Task<> PostLevelWinModule_Reward::TweenAdsToHud() {
  Ref<Tween::TweenController> button = _adsV2Button->Get<Tween::TweenController>();
  _adsPath->Object()->SetPosition(_adsV2Button->Position());
  _adsNodeEndPosition->SetPosition(_coinComponent->TweenPath->Start());
  button->OverrideMoveTarget(_adsPath, nullptr, {}, "Move");
  co_await Flying::Arrival(button);
}
