#pragma once

#include <string>
#include <vector>

#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Popups/StorePopupEventHandler.h"

struct AdsManagerUpdateEvent;
struct IapManagerInitialized;
struct LadderEventUpdate;
struct StoreItem;
struct StoreMoreItemsEvent;
struct StorePurchaseSuccessEvent;
struct TenLayerLadderEventUpdate;

/// The store: packs of coins and gifts for real money, with the offers that are on. It closes after
/// a purchase, so that the player can go on with what he needed the coins for.
class StorePopupController : public PopupController {
  FIELDS(PopupController, _bundlesLayout, _itemsLayout, _extrasLayout, _more, _adsRemovalBanner,
         _bundlesBeforeMore)

 public:
  /// Opens it and calls `Init`; when it cannot be opened the handler hears of a cancel.
  static void Open(const std::string& context, StorePopupEventHandler* handler);
  /// `context` says why the player has come. A handler that has gone meanwhile hears nothing.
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
  void OnProductsKnown(const IapManagerInitialized& event);
  Task<> LayOutAgain();

  void OnPurchaseSuccess(const StorePurchaseSuccessEvent& event) { ClosePopupAndClean(); }
  void OnAdsManagerUpdate(const AdsManagerUpdateEvent& event);
  void OnLadderUpdate(const LadderEventUpdate& event);
  void OnTenLayerLadderUpdate(const TenLayerLadderEventUpdate& event);
  void ClosePopupAndClean();

  Ref<SceneObject> _bundlesLayout, _itemsLayout, _extrasLayout;
  Ref<SceneObject> _more;  // asks for the bundles that are not shown
  Ref<SceneObject> _adsRemovalBanner;
  // Beyond so many, only those that are on for a while are shown until the player wants to see all,
  // so that the coins are in sight. 0: all.
  int _bundlesBeforeMore = 0;

  std::string _context;
  StoreVisitor _popupEventHandler;
  int _bundleCount = 0;
  bool _showsAll = false;
};
