#include "Scripts/LevelFlow/Win/PostLevelWinModule_Reward.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/LevelLook.h"
#include "Scripts/LevelFlow/LevelTexts.h"
#include "Scripts/LevelFlow/Rewards/TweenToPostLevelHud.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/LevelFlow/Win/PostLevelWinRewardComponent.h"
#include "Scripts/LevelFlow/Win/WinRules.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Hud/PlayButton.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Store/PiggyBank/PostLevelWin_PiggyButton.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Tweens/TweenPath.h"

REGISTER(PostLevelWinModule_Reward)

namespace {

constexpr float RewardFadeSeconds = 0.15f;

PostLevelWinManager& Win() { return PostLevelWinManager::Instance(); }

const CakeDecoratorEventManager& Cakes() { return CakeDecoratorEventManager::Instance(); }

int CakeCurrency() { return Cakes().AltCurrencyCount(); }

int EarnedBadges() {
  auto season = PlayerEventManager::Get<SeasonPassEventManager>();
  bool isOn = IsFeatureOn(FeatureGates::FeatureType::BAKING_PASS_EVENT) && season;
  return isOn ? season->GetCurrentLevelEarnedBadges() : 0;
}

void ShowInLabel(Notify<int>& counter, const Ref<Text>& label) {
  counter.Changed().Add([label](int, int value) {
    if (label) label->SetText(ToText(value));
  });
}

}  // namespace

bool PostLevelWinModule_Reward::CanRunModule() const {
  return !MetaGameModeUtils::IsLadderEventOnScene();
}

/// In the kitchen, the event is active even if there is no more sugar to earn.
bool PostLevelWinModule_Reward::ShowAlternativeCurrency() {
  return MetaGameModeUtils::ShouldCakeDecoratorEventBeActive() && !Cakes().EventCompleted();
}

// Before the module is shown.

void PostLevelWinModule_Reward::Init(std::function<void()> onComplete) {
  PostLevelWinModule::Init(std::move(onComplete));
  _header->SetText(WinRules::IsWonInLeague() ? Localize("Ttl_League_Win")
                                             : LevelTitle(Win().LevelId));
  DressIn(LookOfLevel(Win().LevelId, WinRules::ModeOfLevel()), Object());
  InitHud();
  InitRewardComponents();
}

void PostLevelWinModule_Reward::InitHud() {
  ShowInLabel(hudCoins, _coinCounterText);
  ShowInLabel(hudStars, _starCounterText);
  ShowInLabel(hudAlternativeCurrency, _altCurrencyCounterText);
  int coins = ThePlayer().HardCurrencyBalance();
  if (Win().LevelSuccessDataSyncComplete) coins -= Win().CurrencyTotalAmount();
  if (Win().AdsV2DataSyncComplete) coins -= Win().CurrencyAdRewardAmount;
  hudCoins.SetValue(coins);
}

void PostLevelWinModule_Reward::InitRewardComponents() {
  ++_countersToCome;  // so that counters that come at once wait for the rest
  QueueCounter(_coinComponent, Win().CurrencyTotalAmount(), Constants::HardCurrencyId, true);
  bool isWonInLeague = WinRules::IsWonInLeague();
  std::string earned = isWonInLeague ? "CUPCAKERUN_TROPHY" : "Icn_Star";
  _earned->SetSprite(ContentSprite(earned));
  QueueCounter(_starComponent, isWonInLeague ? WinRules::LeaguePoints(Win().LevelId) : 1, earned,
               !isWonInLeague);
  if (int badges = EarnedBadges(); badges > 0)
    QueueCounter(_seasonPassComponent, badges, "SeasonPass_Medal", false, true);
  if (ShowAlternativeCurrency()) {
    QueueCounter(_alternativeCurrencyComponent, Win().AlternativeCurrencyTotalAmount,
                 "CakeDecorator_AltCurrency_Icon", true);
  }
  if (--_countersToCome == 0) InitTweeners();
}

void PostLevelWinModule_Reward::QueueCounter(Counter& counter, int score, const std::string& iconId,
                                             bool canTween, bool setNativeSize) {
  ++_countersToCome;
  UIManager::Instance()->QueueComponent<PostLevelWinRewardComponent>(
      _rewardHolder, Bind([=, this, &counter](Counter made) {
        counter = made;
        if (made) {
          made->Object()->MoveToFront();  // made in any order, but called back in the right one
          made->Init(score, iconId, canTween, setNativeSize);
        }
        if (--_countersToCome == 0) InitTweeners();
      }));
}

void PostLevelWinModule_Reward::InitTweeners() {
  if (Win().IsPiggyActive()) _piggyBank->Init(IsSkipping, IsPaused);
  _coinTweener->Init(_coinComponent, hudCoins, IsSkipping, IsPaused);
  _starTweener->Init(_starComponent, hudStars, IsSkipping, IsPaused);
  _altCurrencyTweener->Object()->SetActive(ShowAlternativeCurrency());
  _altCurrencyTweener->Init(_alternativeCurrencyComponent, hudAlternativeCurrency, IsSkipping,
                            IsPaused);
  _rewardComponentsInitialized = true;
}

// While the module is shown. The player already has all that it shows.

void PostLevelWinModule_Reward::Run() {
  ShowBalancesBeforeFlights();
  bool offersNextLevel = Win().CanDisplayNextLevelButton();
  bool offersDouble = Win().CanDisplayPostLevelWin2xAds() && Win().Is2xAdReady;
  CanSkip.SetValue(!offersNextLevel);
  _playButton->Object()->SetActive(offersNextLevel);
  _adsV2Button->SetActive(offersDouble);
  _piggyBank->Object()->SetActive(Win().IsPiggyActive());
  _playButton->Refresh();
  Win().PostLevelWinAnalytics(WinModule::rewards, WinAction::show);
  _animator->SetInt("HasOffers", offersNextLevel || offersDouble || Win().IsPiggyActive());
  _animator->SetTrigger("Start");
}

void PostLevelWinModule_Reward::ShowBalancesBeforeFlights() {
  int stars = ThePlayer().EnergyBalance();
  hudStars.SetValue(WinRules::IsWonInLeague() ? stars : std::max(stars - 1, 0));
  int earned = Win().AlternativeCurrencyAdded ? Win().AlternativeCurrencyTotalAmount : 0;
  hudAlternativeCurrency.SetValue(CakeCurrency() - earned);
}

void PostLevelWinModule_Reward::ShowRealBalances(bool ofCoinsToo) {
  if (ofCoinsToo) hudCoins.SetValue(ThePlayer().HardCurrencyBalance());
  hudStars.SetValue(ThePlayer().EnergyBalance());
  hudAlternativeCurrency.SetValue(CakeCurrency());
}

void PostLevelWinModule_Reward::StateBehaviorOnEnter(const std::string& stateName, Animator&) {
  if (IsPaused.Value()) return;
  if (stateName == "FadeOut_Title") OnTitleFades();
  if (stateName == "Rewards_Static" && !IsFinishing()) {
    _flights = StartRoutine(_earnedAdReward ? &PostLevelWinModule_Reward::ShowAdReward
                                            : &PostLevelWinModule_Reward::TweenAllItems);
  }
}

void PostLevelWinModule_Reward::OnTitleFades() {
  CanSkip.SetValue(true);
  for (const Counter& counter :
       {_coinComponent, _starComponent, _alternativeCurrencyComponent, _seasonPassComponent}) {
    if (counter) counter->EnablePfX(true);
  }
}

Task<> PostLevelWinModule_Reward::TweenAllItems() {
  co_await Until([this] { return _rewardComponentsInitialized; });
  ShowBalancesBeforeFlights();
  for (const auto& tweener : {_coinTweener, _starTweener, _altCurrencyTweener})
    tweener->TweenToHud(ExpectFlight());
  if (_seasonPassComponent) _seasonPassComponent->FadeScore(false);
  if (Win().IsPiggyActive()) _piggyBank->Run(ExpectFlight());
  co_await CompleteTweenAll();
}

std::function<void()> PostLevelWinModule_Reward::ExpectFlight() {
  ++_flightsUnderWay;
  return Bind([this] { --_flightsUnderWay; });
}

Task<> PostLevelWinModule_Reward::CompleteTweenAll() {
  co_await Until([this] { return _flightsUnderWay == 0; });
  Finish();
}

void PostLevelWinModule_Reward::CancelAllTweens() {
  _flights.Stop();
  for (const auto& tweener : {_coinTweener, _starTweener, _altCurrencyTweener})
    tweener->StopTweening();
}

// The module's end.

void PostLevelWinModule_Reward::TrySkip() {
  if (!AcceptsSkip() || IsPaused.Value()) return;
  PostLevelWinModule::TrySkip();
  Win().PostLevelWinAnalytics(WinModule::rewards, WinAction::skip);
}

Task<> PostLevelWinModule_Reward::DelayFinish(float delay) {
  CancelAllTweens();
  ShowRealBalances(true);
  co_await Seconds(delay);
  co_await Until([this] { return !_isPrelevelOpen; });
  co_await FadeAway();
  Complete();
}

Motion PostLevelWinModule_Reward::FadeAway() {
  Get<CanvasGroup>()->SetTakesTouches(false);
  return Motions::FadeTo(Object(), 0, RewardFadeSeconds);
}
