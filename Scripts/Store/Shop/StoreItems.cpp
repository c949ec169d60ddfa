#include <algorithm>
#include <ranges>

#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/SeasonPass/Popups/SeasonPassStoreComponent.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Services/Hosted/Patience.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Store/Ads/AdAddon.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Store/Sales/SalesManager.h"
#include "Scripts/Store/Shop/StoreMoreComponent.h"
#include "Scripts/Store/Shop/StoreOrder.h"
#include "Scripts/Store/Shop/StorePopupController.h"
#include "Scripts/Store/Shop/StoreSalesBundleComponent.h"
#include "Scripts/Store/StarterBundle/StarterBundleV2Manager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

// Fills the store: running offers, other bundles, then coin packs.

namespace {

using Feature = FeatureGates::FeatureType;

StoreBundleComponent::TimedOffer OfferOf(const StarterBundleV2Manager::Bundle& bundle) {
  return {.TitleKey = bundle.Title,
          .ImageId = bundle.CoinPackIcon,
          .Discount = bundle.Discount,
          .TimeLeft =
              [id = bundle.PriceBundleId] {
                return PlayerClockManager::TimeLeftUntil(
                    StarterBundleV2Manager::Instance()->BundleDisplayEndTimes[id]);
              },
          .IsOn =
              [bundle] {
                return IsFeatureOn(Feature::STARTER_BUNDLE_V2) &&
                       !StarterBundleV2Manager::Instance()->BundleExpired(bundle);
              },
          .OnPurchased =
              [bundle] { StarterBundleV2Manager::Instance()->StorePurchaseSucceeded(bundle); }};
}

}  // namespace

void StorePopupController::InitializeStoreItems() {
  if (!EconomyManager::Instance().IsLoaded()) return;
  _bundleCount = 0;
  ++_layouts;
  if (SeasonPassStoreComponent::IsOffered())
    AddCell<SeasonPassStoreComponent>(
        _bundlesLayout, *PlayerEventManager::Get<SeasonPassEventManager>()->GetStoreItem());
  if (IsFeatureOn(Feature::STARTER_BUNDLE_V2)) AddStarterBundles();
  if (IsFeatureOn(Feature::DISPLAY_HOLIDAY_BUNDLES_IN_STORE)) AddSaleBundles();
  AddCatalogue();
  SetInteractablesEnabled(true);
}

template <class Cell, class... Args>
void StorePopupController::AddCell(const Ref<SceneObject>& layout, const StoreItem& item,
                                   Args... args) {
  if (!EconomyManager::Instance().IapBundleExists(item.Id)) return;  // the cell would remove itself
  if (layout == _bundlesLayout) ++_bundleCount;
  UIManager::Instance()->QueueComponent<Cell>(
      layout, Bind([this, item, layouts = _layouts, args...](const Ref<Cell>& cell) {
        if (!cell) return;
        // Newer cells have replaced this one before it was made.
        if (layouts != _layouts) return UIManager::Instance()->ReleaseComponent(cell->Object());
        cell->Object()->MoveToFront();  // callbacks come in order, the cells may not
        cell->Init(item, _context, _popupEventHandler.OrNull(), args...);
      }));
}

std::vector<StoreItem> StorePopupController::SortedBundles() const {
  std::vector<StoreItem> bundles = EconomyManager::Instance().GetDisplayableIAPBundles();
  if (!IsFeatureOn(Feature::SORT_STORE_INVERSE)) return bundles;
  auto address = [](const StoreItem& item) { return &item; };
  if (_sortsForSpender)
    std::ranges::stable_sort(bundles, SpenderComparer(), address);
  else
    std::ranges::stable_sort(bundles, NonSpenderComparer(), address);
  return bundles;
}

/// Shows at least one bundle below the offers, however many those are.
void StorePopupController::AddCatalogue() {
  const bool showsAll = _showsAll || _bundlesBeforeMore == 0;
  const int places = std::max(_bundlesBeforeMore, _bundleCount + 1);
  bool areSomeHidden = false;
  for (const StoreItem& item : SortedBundles()) {
    if (item.IsCoinPack()) {
      AddCell<StoreItemComponent>(_itemsLayout, item);
    } else if (item.IsSubscriptionProduct()) {
      Log::Message("SUB PROD: " + item.GetProductId());
    } else if (showsAll || _bundleCount < places) {
      AddCell<StoreBundleComponent>(_bundlesLayout, item);
    } else {
      areSomeHidden = true;
    }
  }
  _more->SetActive(areSomeHidden);
}

void StorePopupController::AddStarterBundles() {
  if (!StarterBundleV2Manager::Exists()) return;
  for (const auto& [index, bundle] :
       StarterBundleV2Manager::Instance()->CurrentlyDisplayedBundles) {
    const EconomyManager& catalogue = EconomyManager::Instance();
    const StoreBundleComponent::TimedOffer offer = OfferOf(bundle);
    if (offer.IsOn() && catalogue.BundleExists(bundle.PriceBundleId)) {
      AddCell<StoreBundleComponent>(_bundlesLayout, *catalogue.GetBundleInfo(bundle.PriceBundleId),
                                    offer);
    }
  }
}

void StorePopupController::AddSaleBundles() {
  SalesManager& sales = EconomyManager::Instance().SalesManager();
  for (const BackendHolidaySalesConfig& sale : sales.GetActiveSaleConfigs()) {
    if (!sale.IsRunning() || !sale.IAPStoreProductsFetched()) continue;
    std::vector<StoreItem> items = sales.GetPurchasableSaleStoreItems(sale.Id);
    std::string type = StringExtensions::ToLower(sale.Type);
    for (std::size_t i = 0; i < items.size(); ++i) {
      int place = static_cast<int>(i);
      if (!items[i].HasTag(ItemTag::IAPBUNDLE)) continue;
      if (type == "christmas")
        AddCell<StoreSalesBundleComponent_Christmas>(_bundlesLayout, items[i], sale, place);
      else if (type == "new_year")
        AddCell<StoreSalesBundleComponent_NewYear>(_bundlesLayout, items[i], sale, place);
    }
  }
}

void StorePopupController::OnMoreItems(const StoreMoreItemsEvent&) {
  SetInteractablesEnabled(false);
  _showsAll = true;
  StartRoutine(&StorePopupController::LayOutAgain);
}

/// On a slow connection, the store can open before its products are known, and is empty. It asks
/// for them, because the platform may have been out of reach when the game began.
void StorePopupController::AwaitProducts() {
  _spinner->SetActive(true);
  InAppPurchaseManager::Instance().RequestStoreProducts();
  Timers::AfterReal(Patience::Seconds, Bind([this] { OnStoreUnreachable({}); }));
}

void StorePopupController::OnStoreUnreachable(const StoreUnreachableEvent&) {
  if (IsClosing() || InAppPurchaseManager::Instance().IsInitialized()) return;
  OnCancel();
  ShowMessage({.MsgKey = "UI_Purchase_Failure_PurchasingUnavailable", .TitleKey = "Error"});
}

void StorePopupController::OnProductsKnown(const IapManagerInitialized&) {
  if (!_spinner->IsActive()) return;
  // The platform's store may sell nothing here.
  if (!InAppPurchaseManager::Instance().IsInitialized()) return OnStoreUnreachable({});
  _spinner->SetActive(false);
  StartRoutine(&StorePopupController::LayOutAgain);
}

void StorePopupController::OnLatePurchase(const LatePurchaseEvent&) {
  StartRoutine(&StorePopupController::LayOutAgain);
}

/// Removes the old cells only when it makes the new ones, so that the store is never empty.
Task<> StorePopupController::LayOutAgain() {
  co_await Seconds(0.1);
  for (const Ref<SceneObject>& layout : {_bundlesLayout, _itemsLayout, _extrasLayout}) {
    for (const Ref<SceneObject>& cell : layout->Children() | std::views::reverse)
      UIManager::Instance()->ReleaseComponent(cell);
  }
  InitializeStoreItems();
  if (Ref<AdAddon> video = _extrasLayout->Get<AdAddon>()) video->TryRequestAd();
}
