#pragma once

#include "Engine/Animation/Motion.h"
#include "Scripts/LevelFlow/Win/PostLevelWinModule.h"

class Image;
class PlayButton;
class PostLevelWin_PiggyButton;
class PostLevelWinRewardComponent;
class Text;
class TweenPath;
class TweenToPostLevelHud;
struct AdsManagerUpdateEvent;

/// Shows the rewards of a win and lets them fly into its own head-up counters. Meanwhile offers the
/// next level, and the coins a second time for an advertisement.
class PostLevelWinModule_Reward : public PostLevelWinModule {
  FIELDS(PostLevelWinModule, _rewardHolder, _coinCounterText, _starCounterText,
         _altCurrencyCounterText, _coinTweener, _starTweener, _altCurrencyTweener, _playButton,
         _adsV2Button, _piggyBank, _adsNodeEndPosition, _adsPath, _header, _earned)
  METHODS(OnPlayButtonPressed, OnAdsV2Pressed)

 public:
  void Init(std::function<void()> onComplete) override;
  void Run() override;
  void TrySkip() override;
  Task<> DelayFinish(float delay) override;
  bool CanRunModule() const override;
  void StateBehaviorOnEnter(const std::string& stateName, Animator& animator) override;

  void OnPlayButtonPressed();
  void OnAdsV2Pressed();

 private:
  using Counter = Ref<PostLevelWinRewardComponent>;
  static bool ShowAlternativeCurrency();

  // Counters and their flights (PostLevelWinModule_Reward.cpp)

  void InitHud();
  /// Shows all balances but the coins', without what has yet to fly.
  void ShowBalancesBeforeFlights();
  void ShowRealBalances(bool ofCoinsToo);
  void InitRewardComponents();
  void QueueCounter(Counter& counter, int score, const std::string& iconId, bool canTween,
                    bool setNativeSize = false);
  void InitTweeners();
  void OnTitleFades();
  Task<> TweenAllItems();
  /// Returns the function to call when the flight has ended.
  std::function<void()> ExpectFlight();
  Task<> CompleteTweenAll();
  void CancelAllTweens();
  Motion FadeAway();

  // The two offers (PostLevelWinModule_RewardOffers.cpp)

  void OnNextLevelAnswered(bool isOpen, int popupsBefore);
  Task<> FinishAfterPopups(int popupsBefore);
  void OnAdV2Event(const AdsManagerUpdateEvent& event);
  void OnAdClosed();
  Task<> ShowAdReward();
  Task<> TweenAdsToHud();
  void Interrupt();

  Ref<SceneObject> _rewardHolder;
  Ref<Text> _coinCounterText, _starCounterText, _altCurrencyCounterText;
  Ref<TweenToPostLevelHud> _coinTweener, _starTweener, _altCurrencyTweener;
  Ref<PlayButton> _playButton;
  Ref<SceneObject> _adsV2Button;
  Ref<PostLevelWin_PiggyButton> _piggyBank;
  Ref<SceneObject> _adsNodeEndPosition;
  Ref<TweenPath> _adsPath;
  Ref<Text> _header;
  Ref<Image> _earned;  // a star, or the trophy of a league

  Counter _coinComponent, _starComponent, _alternativeCurrencyComponent, _seasonPassComponent;
  Notify<int> hudCoins, hudStars, hudAlternativeCurrency;
  int _countersToCome = 0, _flightsUnderWay = 0;
  bool _rewardComponentsInitialized = false;
  Task<> _flights;
  bool _isPrelevelOpen = false;  // or being opened
  bool _isAdAskedFor = false, _earnedAdReward = false;
};
