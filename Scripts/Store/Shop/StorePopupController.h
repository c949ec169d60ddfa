#pragma once

#include <string>
#include <vector>

#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Popups/StorePopupEventHandler.h"

struct AdsManagerUpdateEvent;
struct IapManagerInitialized;
struct LadderEventUpdate;
struct LatePurchaseEvent;
struct StoreItem;
struct StoreMoreItemsEvent;
struct StorePurchaseSuccessEvent;
struct StoreUnreachableEvent;
struct TenLayerLadderEventUpdate;

/// The store: coin packs, bundles and running offers, for real money. It closes after a purchase,
/// so that the player can go on with what they needed the coins for.
class StorePopupController : public PopupController {
  FIELDS(PopupController, _bundlesLayout, _itemsLayout, _extrasLayout, _more, _adsRemovalBanner,
         _spinner, _bundlesBeforeMore)

 public:
  /// Opens the store and calls `Init`. If it cannot be opened, the handler gets a cancel.
  static void Open(const std::string& context, StorePopupEventHandler* handler);
  /// `context` says why the player has come. A handler that is gone meanwhile is not called.
  void Init(const std::string& context, StorePopupEventHandler* handler);
  void OnCancel() override;

 protected:
  void TransitionIn(PopupAnimationState state) override;

 private:
  static bool IsAdsRemovalOffered();

  // What it sells (StoreItems.cpp)

  void InitializeStoreItems();
  std::vector<StoreItem> SortedBundles() const;
  void AddStarterBundles();
  void AddSaleBundles();
  void AddCatalogue();
  template <class Cell, class... Args>
  void AddCell(const Ref<SceneObject>& layout, const StoreItem& item, Args... args);
  void OnMoreItems(const StoreMoreItemsEvent& event);
  void AwaitProducts();
  void OnProductsKnown(const IapManagerInitialized& event);
  void OnStoreUnreachable(const StoreUnreachableEvent& event);
  /// An offer whose purchase arrives late is no longer sold.
  void OnLatePurchase(const LatePurchaseEvent& event);
  Task<> LayOutAgain();

  void OnPurchaseSuccess(const StorePurchaseSuccessEvent& event) { ClosePopupAndClean(); }
  void OnAdsManagerUpdate(const AdsManagerUpdateEvent& event);
  void OnLadderUpdate(const LadderEventUpdate& event);
  void OnTenLayerLadderUpdate(const TenLayerLadderEventUpdate& event);
  void ClosePopupAndClean();

  Ref<SceneObject> _bundlesLayout, _itemsLayout, _extrasLayout;
  Ref<SceneObject> _more;  // asks for the bundles that are not shown
  Ref<SceneObject> _adsRemovalBanner;
  Ref<SceneObject> _spinner;  // until the products are known
  // Beyond this many, bundles are hidden until the player wants to see all, so that the coin packs
  // are in sight. Offers always show. 0 hides none.
  int _bundlesBeforeMore = 0;

  std::string _context;
  StoreVisitor _popupEventHandler;
  int _bundleCount = 0;
  int _layouts = 0;  // how often the cells were made
  bool _showsAll = false;
  // Stays while the store is open: a purchase that arrives late must not move a higher price under
  // the player's finger.
  bool _sortsForSpender = false;
};
