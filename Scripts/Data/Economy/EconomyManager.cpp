#include "Scripts/Data/Economy/EconomyManager.h"

#include <algorithm>
#include <iterator>

#include "Engine/Data/Records.h"
#include "Scripts/Analytics/App/AppAnalytics.h"
#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/RemoteValue.h"
#include "Scripts/Store/GameStoreUtils.h"
#include "Scripts/Store/PiggyBank/PiggyBankUtils.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Store/Sales/SalesManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Scripts/UI/Profile/ProfileManager.h"

namespace {

bool Holds(const std::string& itemId, int quantity) {
  const std::map<std::string, int>& inventory = PlayerRecord().inventory;
  return inventory.contains(itemId) && inventory.at(itemId) >= quantity;
}

void RefusePurchase(const std::string& reason) {
  DebugLog::LogError(reason);
  if (UIManager::Exists()) ShowMessage({.MsgKey = "UI_Purchase_Error", .TitleKey = "Error"});
}

}  // namespace

// The catalogue.

EconomyManager::EconomyManager() : _salesManager(Make<::SalesManager>()) {
  ExperimentManager::Instance().SubscribeToFamily(
      this, "economy_override_",
      [this](const RemoteValue& value) { SetEconomyOverride(value.Text); },
      [this] { ClearEconomyOverrides(); });
  PiggyBankUtils::SubscribeToConfig();
}
EconomyManager::~EconomyManager() = default;

void EconomyManager::LoadEconomyData(const std::vector<StoreItem>& bundles,
                                     const std::function<void(bool)>& onComplete) {
  _gameBundles.clear();
  _placesById.clear();
  _inventoryItems.clear();
  for (const StoreItem& bundle : bundles) Add(bundle);
  ApplyOverrides();

  Events::Raise(EconomyDataLoadedEvent());
  _salesManager->Init();
  PiggyBankUtils::TryShowFtue();
  ProfileManager::Instance().Init();
  if (onComplete) onComplete(true);
}

void EconomyManager::SetEconomyOverride(const std::string& json) {
  const Value overrides = RemoteValue{.Text = json}.ToJson();
  for (const Value& each : overrides.Items())
    _economyOverrides.push_back(ToRecord<StoreItemOverride>(each, "economy override"));
  if (IsLoaded()) ApplyOverrides();
}

void EconomyManager::ApplyOverrides() {
  for (const StoreItemOverride& change : _economyOverrides) {
    const StoreItem* listed = Find(change.id);
    StoreItem bundle = listed ? *listed : StoreItem{.Id = change.id};
    change.ApplyTo(bundle);
    if (listed)
      Store(bundle);
    else
      Add(bundle);
  }
}

void EconomyManager::Add(const StoreItem& bundle) {
  if (!bundle.HasTag(ItemTag::IGNORE)) Store(bundle);
}

void EconomyManager::Store(const StoreItem& bundle) {
  auto [place, isNew] = _placesById.try_emplace(bundle.Id, _gameBundles.size());
  (isNew ? _gameBundles.emplace_back() : _gameBundles[place->second]) = bundle;
  for (const auto& [itemId, amount] : bundle.Cost) _inventoryItems.insert(itemId);
  for (const auto& [itemId, amount] : bundle.Reward) _inventoryItems.insert(itemId);
}

// Lookups.

const StoreItem* EconomyManager::Find(const std::string& bundleId) const {
  auto place = _placesById.find(bundleId);
  return place == _placesById.end() ? nullptr : &_gameBundles[place->second];
}

const StoreItem* EconomyManager::GetBundleInfo(const std::string& bundleId) const {
  const StoreItem* bundle = Find(bundleId);
  if (!bundle) DebugLog::LogError("Could not find bundle with id: " + bundleId);
  return bundle;
}

const StoreItem* EconomyManager::FindIapBundleInfo(const std::string& productId) const {
  std::string bundleId = GameStoreUtils::GetIAPBundleIdFromProductId(productId);
  return bundleId.empty() ? nullptr : Find(bundleId);
}

bool EconomyManager::IapBundleExists(const std::string& bundleId) const {
  const StoreItem* bundle = GetBundleInfo(bundleId);
  std::string productId = bundle ? bundle->GetProductId() : "";
  return !productId.empty() && InAppPurchaseManager::Instance().GetStoreProduct(productId);
}

bool EconomyManager::IsOneTimeBundleOwned(const std::string& bundleId) const {
  const StoreItem* bundle = Find(bundleId);
  return bundle && bundle->HasTag(ItemTag::ONETIMEBUNDLE) &&
         std::ranges::count(PlayerRecord().oneTimeBundles, bundleId) > 0;
}

std::vector<StoreItem> EconomyManager::GetBundles(ItemTag tag) const {
  std::vector<StoreItem> tagged;
  std::ranges::copy_if(_gameBundles, std::back_inserter(tagged),
                       [=](const StoreItem& bundle) { return bundle.HasTag(tag); });
  return tagged;
}

std::vector<StoreItem> EconomyManager::GetDisplayableIAPBundles() const {
  std::vector<StoreItem> bundles = GetBundles(ItemTag::IAPBUNDLE);
  int build = GameManager::Instance()->ClientBuildNumber();
  std::erase_if(bundles, [=](const StoreItem& bundle) {
    return !bundle.HasTag(ItemTag::DISPLAYABLE) || bundle.MinRequiredVersion > build;
  });
  return bundles;
}

const StoreItem* EconomyManager::GetProfileBundle(int zoneId) const {
  return Find(Format("R{0}_USER_PROFILES", zoneId));
}

int EconomyManager::GetProfileUnlockRegion(const std::string& picId) const {
  const auto& current = RegionDataManager::Instance().CurrentRegion();
  for (int region = 1; current && region <= current->DataId; ++region) {
    const StoreItem* bundle = GetProfileBundle(region);
    if (bundle && bundle->Reward.contains(picId)) return region;
  }
  return -1;
}

bool EconomyManager::ItemExists(const std::string& itemId) const {
  bool exists = KnowsItem(itemId);
  if (!exists) DebugLog::LogError("Could not find item in economy with id: " + itemId);
  return exists;
}

// Purchases.

bool EconomyManager::CanAffordBundle(const std::string& bundleId) const {
  return CanAffordBundle(GetBundleInfo(bundleId));
}

bool EconomyManager::CanAffordBundle(const StoreItem* bundle) const {
  return bundle && std::ranges::all_of(bundle->Cost, [](const auto& cost) {
           return Holds(cost.first, cost.second);
         });
}

void EconomyManager::PurchaseBundle(const std::string& bundleId, const Action& onPurchaseSuccess,
                                    const Action& onPurchaseFail, bool requireNetworkConnection,
                                    bool raiseInventoryUpdatedEvent) {
  if (!MayPurchase(bundleId, requireNetworkConnection)) {
    if (onPurchaseFail) onPurchaseFail();
    return;
  }
  const StoreItem bundle = *Find(bundleId);
  for (const auto& [itemId, amount] : bundle.Cost) ThePlayer().ModifyItemBalance(itemId, -amount);
  ThePlayer().ApplyRewardFromBundle(&bundle, 0);
  if (bundle.HasTag(ItemTag::ONETIMEBUNDLE)) PlayerRecord().oneTimeBundles.push_back(bundle.Id);
  if (raiseInventoryUpdatedEvent) Events::Raise(PlayerInventoryUpdatedEvent());
  if (onPurchaseSuccess) onPurchaseSuccess();
  AnalyticsManager::RecordPurchaseBundle(bundle.Id, 0, "");
}

bool EconomyManager::MayPurchase(const std::string& bundleId, bool requireNetworkConnection) const {
  if (!CanAffordBundle(bundleId)) {
    RefusePurchase(
        "Trying to apply a bundle we can't afford - this should be checked beforehand: " +
        bundleId);
  } else if (requireNetworkConnection && GameManager::Instance()->IsOffline()) {
    GameManager::Instance()->OpenOnlineRequiredPopup();
    AnalyticsManager::RecordOfflineEvent({.bundleId = bundleId});
  } else if (IsOneTimeBundleOwned(bundleId)) {
    RefusePurchase("Cannot apply already owned one-time bundle " + bundleId);
  } else {
    return true;
  }
  return false;
}

void EconomyManager::ConsumeItem(const std::string& itemId, int quantity,
                                 const Action& onConsumptionSuccess,
                                 const Action& onConsumptionFail) {
  if (!Holds(itemId, quantity)) {
    DebugLog::LogError(
        "Trying to consume item that we don't have enough in inventory - this should be checked "
        "beforehand: " +
        itemId);
    if (onConsumptionFail) onConsumptionFail();
    return;
  }
  std::map<std::string, int>& inventory = PlayerRecord().inventory;
  if ((inventory[itemId] -= quantity) < 1) inventory.erase(itemId);
  Events::Raise(PlayerInventoryUpdatedEvent());
  AnalyticsManager::RecordConsumeItem(itemId, quantity);
  if (onConsumptionSuccess) onConsumptionSuccess();
}
