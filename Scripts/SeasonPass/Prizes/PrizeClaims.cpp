// Claims of the season's prizes. A claim is paid and saved at once; what the player sees of it may
// be cut short.

#include <algorithm>

#include "Engine/Interface/Rectangle.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/ShowReward.h"
#include "Scripts/LevelFlow/Rewards/TweenItemsToHUD.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/SeasonPass/Prizes/SeasonPassPrizeComponent.h"
#include "Scripts/SeasonPass/SeasonOutfit.h"
#include "Scripts/SeasonPass/SeasonPassCommands.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/Track/SeasonPassMainPopupController.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Items/Items.h"

namespace {

RewardBoxType PresentOf(SeasonPassEventConfig::PrizeType type, bool paid) {
  using PrizeType = SeasonPassEventConfig::PrizeType;
  if (type == PrizeType::Mystery) return RewardBoxType::BakingPassMystery;
  if (type != PrizeType::Box) return RewardBoxType::Generic;
  return paid ? RewardBoxType::BakingPassPaid : RewardBoxType::BakingPassFree;
}

/// Nobody gets a profile picture twice.
void Pay(const RewardMap& reward) {
  auto isPicture = [](const auto& item) { return Items::IsProfilePicture(item.first); };
  if (std::ranges::none_of(reward, isPicture)) return ThePlayer().ApplyRewardFromMap(reward);
  for (const auto& item : reward) PlayerRecord().inventory.try_emplace(item.first, 1);
}

/// Called after the scene in which an outfit is put on.
void ReturnToTrack() {
  if (SeasonPass()->CurrentOrPreviousEventData()) SeasonPassMainPopupController::Open();
}

}  // namespace

void SeasonPassPrizeComponent::ClaimReward() {
  Events::Raise(SeasonPassPrizeClaimStart{.LevelClaiming = _level});
  if (Prize().PrizeType == PrizeType::Chase) return BuyChasePrize();
  const RewardMap reward = Reward();  // the claim may change `Reward`
  Grant(reward);
  if (Prize().PrizeType == PrizeType::Generic)
    FlyToDisplay(reward);
  else
    ShowInPresent(reward);
}

void SeasonPassPrizeComponent::Grant(const RewardMap& reward) {
  SeasonPass()->SetPrizeAsClaimed(_level, _paid);
  Pay(reward);
  SeasonPass()->SaveClaim();
  AnalyticsManager::RecordPurchaseBundle(Prize().Prize, "", {}, reward);
}

/// The purchase is free, but needs the network. This box may be gone when it ends.
void SeasonPassPrizeComponent::BuyChasePrize() {
  const std::string bundleId = SeasonOutfit::BundleOf(Prize());
  auto onSuccess = [bundleId, level = _level, paid = _paid, season = _season.Config().Id,
                    scene = _rewardSequenceTemplate] {
    SeasonPass()->SetPrizeAsClaimed(level, paid);
    SeasonOutfit::NoteClaim(bundleId);
    SeasonPass()->SaveClaim();
    AnalyticsManager::RecordPurchaseBundle(bundleId, 0, season);
    if (auto popup = UIManager::Instance()->GetActivePopup<SeasonPassMainPopupController>())
      popup->CloseAndReopenCachedLater();
    SeasonPassCommands::Queue(
        Make<CommonSequenceCommand>(scene, &ReturnToTrack,
                                    CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY),
        CommandQueue::ExclusivityType::None);
  };
  auto onFailure = [level = _level] {
    Events::Raise(SeasonPassPrizeClaimComplete{.LevelClaimed = level});
  };
  EconomyManager::Instance().PurchaseBundle(bundleId, onSuccess, onFailure);
}

void SeasonPassPrizeComponent::ShowInPresent(const RewardMap& reward) {
  ShowReward(reward,
             {.occasion = {.type = RewardType::Custom, .custom = Localize("SEASON_PASS_499")},
              .rewardBox = PresentOf(Prize().PrizeType, _paid),
              .hideNotices = true,
              .callback = Completion()},
             {.createNewScrimLayer = !IsInFtue, .forceVisibleScrim = true});
}

/// Only the first item flies.
void SeasonPassPrizeComponent::FlyToDisplay(const RewardMap& reward) {
  Ref<MapHUD> display = UIManager::Instance()->MapHUD();
  auto flight = display && !reward.empty()
                    ? Templates::Make<TweenItemsToHUD>("TweenItemsToHUD", display->Object())
                    : nullptr;
  if (!flight) return Completion()();
  display->ShowBottomUI(true);
  display->ShowTopUI(true, true);
  flight->Object()->SetPosition(GetPrizeItemRect()->Object()->Position());
  flight->onComplete.Add(Completion());
  const auto& [itemId, amount] = *reward.begin();
  flight->TweenItems(itemId, amount, 0, itemId == Constants::HardCurrencyId ? 1.75f : 2.25f,
                     _level != 0, false);
}

std::function<void()> SeasonPassPrizeComponent::Completion() {
  return [box = Ref(this), level = _level] {
    SeasonPassMainPopupController::CoverMap();
    if (box && box->IsActive()) box->RefreshUi(true, false);
    Events::Raise(SeasonPassPrizeClaimComplete{.LevelClaimed = level});
  };
}
