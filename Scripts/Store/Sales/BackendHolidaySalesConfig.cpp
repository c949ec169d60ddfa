#include "Scripts/Store/Sales/BackendHolidaySalesConfig.h"

#include <algorithm>

#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Decorations/PropUtils.h"

namespace {

std::int64_t Now() { return PlayerClockManager::CurrentEpoch(); }

/// The decorations that come free with the slot's bundle. None without a player.
std::vector<std::string> DecorationsWith(const BackendHolidaySalesConfig& sale, std::size_t slot) {
  const auto& extras = sale.FreeAdditionalBundles;
  if (!PlayerPersistenceManager::IsPlayerLoaded() || slot >= extras.size() || extras[slot].empty())
    return {};
  const StoreItem* extra = EconomyManager::Instance().GetBundleInfo(extras[slot]);
  std::vector<std::string> decorations;
  for (const auto& [itemId, amount] : extra ? extra->Reward : RewardMap()) {
    if (PropUtils::IsItemProp(itemId)) decorations.push_back(itemId);
  }
  return decorations;
}

}  // namespace

// Times.

bool BackendHolidaySalesConfig::IsMinVersionMeet() const {
  return GameManager::Exists() && GameManager::Instance()->ClientBuildNumber() >= MinClientVersion;
}
bool BackendHolidaySalesConfig::IsStarted() const { return Now() >= StartTime; }
bool BackendHolidaySalesConfig::IsExpired() const { return EndTime < Now(); }
bool BackendHolidaySalesConfig::IsRunning() const {
  return IsStarted() && (!IsExpired() || IsLastChanceEnabled());
}
bool BackendHolidaySalesConfig::IsLastChanceEnabled() const {
  const SalesProgressData* progress = Progress();
  return progress && !progress->LastChanceDeclined && IsExpired() && LastChanceEndTime() >= Now() &&
         progress->IntroPlayed;
}

// The player.

const SalesProgressData* BackendHolidaySalesConfig::Progress() const {
  if (!PlayerPersistenceManager::IsPlayerLoaded()) return nullptr;
  const auto& sales = PlayerRecord().ActiveSales;
  auto progress = sales.find(Id);
  return progress == sales.end() ? nullptr : &progress->second;
}

bool BackendHolidaySalesConfig::IsPlayerEligible() const {
  return PlayerPersistenceManager::IsPlayerLoaded() &&
         (UnlockQuestId.empty() || IsQuestCompleted(UnlockQuestId));
}

bool BackendHolidaySalesConfig::IsSalesCompletedByPlayer() const {
  if (AvailableBundles.size() == 1 && OwnsDecorationOf(0)) return true;
  const SalesProgressData* progress = Progress();
  return progress && progress->PurchasedBundles.size() == AvailableBundles.size();
}

bool BackendHolidaySalesConfig::OwnsDecorationOf(std::size_t slot) const {
  return std::ranges::any_of(DecorationsWith(*this, slot), [](const std::string& itemId) {
    return ThePlayer().GetItemBalance(itemId) > 0;
  });
}

bool BackendHolidaySalesConfig::ShowsDecorationOf(std::size_t slot) const {
  return std::ranges::any_of(DecorationsWith(*this, slot), &PropUtils::IsEquipped);
}

// The catalogue.

BackendHolidaySalesConfig::Texts BackendHolidaySalesConfig::BundlesOnOffer() const {
  Texts bundles = AvailableBundles;
  bundles.insert(bundles.end(), PossibleBundles.begin(), PossibleBundles.end());
  return bundles;
}

bool BackendHolidaySalesConfig::AllBundlesExists() const {
  Texts bundles = BundlesOnOffer();
  if (!FinalBonusBundle.empty()) bundles.push_back(FinalBonusBundle);
  return std::ranges::all_of(
      bundles, [](const std::string& id) { return EconomyManager::Instance().BundleExists(id); });
}

bool BackendHolidaySalesConfig::IAPStoreProductsFetched() const {
  const EconomyManager& catalogue = EconomyManager::Instance();
  return std::ranges::all_of(BundlesOnOffer(), [&](const std::string& id) {
    return catalogue.BundleExists(id) &&
           (!catalogue.GetBundleInfo(id)->HasTag(ItemTag::IAPBUNDLE) ||
            catalogue.IapBundleExists(id));
  });
}
