#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"

#include <algorithm>

#include "Engine/Content/ContentForm.h"
#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Win/WinRules.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/Remote/RemoteValue.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Store/Ads/AdsManager.h"
#include "Scripts/Store/GameStoreUtils.h"
#include "Scripts/Store/PiggyBank/PiggyBankUtils.h"

namespace {

const ContentForm<PostLevelWinManager::PostLevelWinV2Config> settings("remote/post_level_win_v2");

bool HasReachedLevel(int levelId) { return ThePlayer().NextIncompleteLevelId() >= levelId; }

}  // namespace

PostLevelWinManager::PostLevelWinManager() {
  Events::AddListener(this, &PostLevelWinManager::OnResetPlayer);
  Events::AddListener(this, &PostLevelWinManager::OnAuthEvent);
  ExperimentManager::Instance().Subscribe(
      this, "post_level_win_v2", RemoteValue::Taker(this, &PostLevelWinManager::SetConfig));
}

void PostLevelWinManager::OnResetPlayer(const ResetPlayerEvent&) { LevelId = 0; }

/// The account that signs in has not won the level.
void PostLevelWinManager::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::BackendAuthComplete)
    LevelId = PiggyTransitionToFullLevel = 0;
}

// The amounts.

void PostLevelWinManager::InitializePostLevelWin(int movesRemaining, int levelId,
                                                 std::function<void()> explodeBoardPieces,
                                                 std::function<void()> skipAction) {
  Reset();  // the last win's syncs may have ended after its popup
  LevelId = levelId;
  UpdateRewardsForLevel(movesRemaining, levelId);
  UpdateEventFigures(movesRemaining, levelId);
  Events::AddListener(this, &PostLevelWinManager::OnLevelSuccessDataSyncComplete);
  ExplodeBoardPiecesAction = std::move(explodeBoardPieces);
  SkipBoardAction = std::move(skipAction);
  if (IsFeatureOn(FeatureGates::FeatureType::ADS)) RequestAd(AdPlacement::POSTWIN_INTERSTITIAL);
  if (CanDisplayPostLevelWin2xAds()) RequestAd(AdPlacement::POST_LEVEL_SEQUENCE);
}

void PostLevelWinManager::UpdateRewardsForLevel(int movesRemaining, int levelId) {
  std::string bundleId = WinRules::RewardBundleId(MetaGameModeUtils::CurrentMode(), levelId);
  if (!bundleId.empty()) {
    WinRules::Coins coins =
        WinRules::CoinsOf(EconomyManager::Instance().GetBundleInfo(bundleId), movesRemaining);
    CurrencyRewardAmount = coins.reward;
    CurrencyBonusAmount = coins.bonus;
  }
  if (MetaGameModeUtils::ShouldCakeDecoratorEventBeActive()) {
    const CakeDecoratorEventManager& cakes = CakeDecoratorEventManager::Instance();
    AlternativeCurrencyTotalAmount = cakes.PotentialCountOfCurrencyToEarnForLevel(levelId);
  }
}

void PostLevelWinManager::UpdateEventFigures(int movesRemaining, int levelId) {
  MetaGameMode mode = MetaGameModeUtils::CurrentMode();
  InfiniteStreakInfo.reset();
  if (HasAny(mode, MetaGameMode::ISL))
    InfiniteStreakInfo = {.RemainingMovesAmount = std::max(1, movesRemaining)};
  if (!PiggyBankUtils::IsPiggyBankUnlocked()) return;
  PiggyBankInfo = {
      .CurrentCoins = PiggyBankUtils::GetPiggyBankCurrentCoins(),
      .RewardAmount = PiggyBankUtils::GetPiggyBankRewardCoins(levelId, movesRemaining, mode),
      .MaxCoinCount = PiggyBankUtils::GetPiggyBankRequiredCoins(),
      .Config = PiggyBankUtils::GetPiggyBankConfig()};
}

void PostLevelWinManager::OnLevelSuccessDataSyncComplete(const LevelSuccessDataSyncCompleteEvent&) {
  LevelSuccessDataSyncComplete = true;
}

void PostLevelWinManager::Reset() {
  CurrencyRewardAmount = CurrencyBonusAmount = CurrencyAdRewardAmount = 0;
  AlternativeCurrencyTotalAmount = 0;
  LevelSuccessDataSyncComplete = AdsV2DataSyncComplete = AlternativeCurrencyAdded = false;
  _isInterstitialAdReady = Is2xAdReady = _isAdRewardPaid = false;
}

// Offers after a win.

bool PostLevelWinManager::CanDisplayNextLevelButton() const {
  return IsFeatureOn(FeatureGates::FeatureType::POST_LEVEL_NEXT_BUTTON) &&
         (!Config || HasReachedLevel(Config->NextLevelButtonUnlockLevelId)) &&
         !WinRules::IsAwaitedOnMap();
}

bool PostLevelWinManager::CanDisplayPostLevelWin2xAds() const {
  return IsFeatureOn(FeatureGates::FeatureType::POST_LEVEL_2X_AD) &&
         !GameManager::IsGameOffline() &&
         (!Config || HasReachedLevel(Config->PostLevelWinAdButtonUnlockLevelId));
}

bool PostLevelWinManager::IsPiggyActive() const {
  return PiggyBankUtils::IsPiggyBankUnlocked() && !MetaGameModeUtils::IsLadderEventOnScene();
}

// Advertisements.

void PostLevelWinManager::RequestAd(AdPlacement placement) {
  if (GameManager::IsGameOffline() || !AdsManager::IsReady()) return;
  Events::AddListener(this, &PostLevelWinManager::OnAdUpdated);
  AdsManager::Instance().RequestAd(placement);
}

/// Ignores the advertisements of the map and the board.
void PostLevelWinManager::OnAdUpdated(const AdsManagerUpdateEvent& event) {
  if (event.AdPlacement != AdPlacement::POSTWIN_INTERSTITIAL &&
      event.AdPlacement != AdPlacement::POST_LEVEL_SEQUENCE)
    return;
  Events::RemoveListener(this, &PostLevelWinManager::OnAdUpdated);
  if (event.AdStatus != AdsManagerUpdateEvent::Status::READY) return;
  if (event.AdPlacement == AdPlacement::POSTWIN_INTERSTITIAL) _isInterstitialAdReady = true;
  if (event.AdPlacement == AdPlacement::POST_LEVEL_SEQUENCE) Is2xAdReady = true;
}

bool PostLevelWinManager::IsInterstitialAdReady() const {
  return _isInterstitialAdReady && !AdsManager::Instance().IsInterstitialAdOnCooldown();
}

void PostLevelWinManager::RewardedAdsV2() {
  if (std::exchange(_isAdRewardPaid, true)) return;
  CurrencyAdRewardAmount = CurrencyTotalAmount();
  std::string bundleId = GameStoreUtils::GetBundleIdForLevelReward(LevelId);
  ThePlayer().ApplyRewardFromBundle(EconomyManager::Instance().GetBundleInfo(bundleId),
                                    CurrencyBonusAmount);
  Events::Raise(PlayerInventoryUpdatedEvent());
  AnalyticsManager::RecordPurchaseBundle(bundleId, 0, "");
  ThePlayer().DataSync([self = Ref<PostLevelWinManager>(this)](bool) {
    if (self) self->AdsV2DataSyncComplete = true;
  });
}

void PostLevelWinManager::PostLevelWinAnalytics(WinModule mod, WinAction act) const {
  AnalyticsManager::PostLevelWinPopupEvent({LevelId, MetaGameModeUtils::CurrentMode(), mod, act});
}
