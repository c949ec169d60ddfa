#include "Scripts/SeasonPass/Prizes/SeasonPassMegaPrizeComponent.h"

#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/Analytics/LiveEvents/SeasonPassAnalytics.h"
#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/ShowReward.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/SeasonPrizes.h"
#include "Scripts/SeasonPass/Track/SeasonPassMainPopupController.h"

REGISTER(SeasonPassMegaPrizeComponent)

void SeasonPassMegaPrizeComponent::Init(const ShownSeason& season) {
  _season = season;
  RefreshUi();
}

void SeasonPassMegaPrizeComponent::OnActivated() {
  if (_season) RefreshUi();
}

void SeasonPassMegaPrizeComponent::RefreshUi() {
  _padlock->SetActive(false);
  _checkCanvasGroup->SetAlpha(0);
  _claimButton->SetActive(_season.Data().megaPrizeAvailable && _season.HasPass());
}

std::vector<RewardMap> SeasonPassMegaPrizeComponent::RewardPool() const {
  std::vector<RewardMap> rewards;
  for (const std::string& bundleId : _season.Config().MegaPrize.PrizePool) {
    if (EconomyManager::Instance().BundleExists(bundleId))
      rewards.push_back(SeasonPrizes::RewardOf(bundleId));
  }
  return rewards;
}

RewardMap SeasonPassMegaPrizeComponent::Reward() const {
  if (!_season.Data().coreMegaPrizeClaimed)
    return SeasonPrizes::RewardOf(_season.Config().MegaPrize.CorePrize);
  std::vector<RewardMap> pool = RewardPool();
  return pool.empty() ? RewardMap() : pool[Chance::Range(0, static_cast<int>(pool.size()))];
}

void SeasonPassMegaPrizeComponent::OnClick() {
  if (!_season || IsClaimUnderWay()) return;
  AudioManager::TryPlaySound(AudioIdentifier::BUTTON_CLICK);
  if (_season.IsJoined() && !_season.HasPass()) return ShowTooltip(TooltipReason::NOT_QUALIFIED);
  if (_season.Data().megaPrizeAvailable) return ClaimMegaReward();
  if (!_season.IsFarewell()) ShowTooltip(TooltipReason::NO_BADGES_EARNED);
}

void SeasonPassMegaPrizeComponent::ClaimMegaReward() {
  RewardMap reward = Reward();
  auto seasonPass = SeasonPass();
  seasonPass->ConsumeBadgesForMegaPrize();
  seasonPass->SetMegaPrizeAsClaimed();
  ThePlayer().ApplyRewardFromMap(reward);
  seasonPass->SaveClaim();
  AnalyticsManager::RecordSeasonPassMegaPrizeClaim(_season.Config().MegaPrize.RequiredBadges);
  RefreshUi();
  if (reward.empty()) {  // claimed all the same, or it would block the next prize
    DebugLog::LogError("The season's mega prize has nothing to give");
    return Events::Raise(MegaPrizeClaimCompletedEvent());
  }
  AnalyticsManager::RecordPurchaseBundle("season_pass_mega_prize", "", {}, reward);
  auto onClosed = [] {
    SeasonPassMainPopupController::CoverMap();
    Events::Raise(MegaPrizeClaimCompletedEvent());
  };
  ShowReward<ProgressionBonusPopup_TreasureChest>(
      reward,
      {.rewardBox = RewardBoxType::BakingPassGrandPrize, .hideNotices = true, .callback = onClosed},
      {.forceVisibleScrim = true});
}
