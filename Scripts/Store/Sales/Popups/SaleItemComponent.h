#pragma once

#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/Store/Shop/StoreItemComponent.h"

class BundleItemsAddon;
class ItemDisplayAddon;
class PriceStrikethrough;

/// One bundle in a sale's popup, for real money or coins. A purchase is marked in the sale, and
/// gives the bundle's extras.
class SaleItemComponent : public StoreItemComponent {
  FIELDS(StoreItemComponent, _itemsAddon, _bundleItemsAddon, _saleText, _salesPercentage,
         _strikethrough, _strikeTweenTime, _coinRewardAmount, _padlock, _greenFace)
  METHODS(PurchaseSalesItem)

 public:
  struct Offer {
    std::string salesId;           ///< empty outside a sale
    std::string context, offerId;  ///< of the purchase; the sale if not given
    bool isPurchased = false;
    bool isLocked = false;
    bool showsContents = true;
    bool marksPurchase = true;  ///< at once; otherwise the popup marks it later
  };
  using StoreItemComponent::Init;
  virtual void Init(const StoreItem& storeItem, StorePopupEventHandler* eventHandler, Offer offer);

  void PurchaseSalesItem();
  std::string OfferId() const override {
    return _offer.offerId.empty() ? _offer.salesId : _offer.offerId;
  }
  void OnPurchaseSuccess() override;
  void MarkSalePurchaseComplete();
  void SetSaleItemState(StoreItemState state);
  void SetLocked(bool locked);

  const std::string& salesId() const { return _offer.salesId; }
  bool IsPurchased() const { return _offer.isPurchased; }
  bool IsUnlocked() const { return !_offer.isLocked; }
  bool isIAPitem() const { return !_productId.empty(); }
  const StoreItem& storeItem() const { return _storeItem; }

  // During the transition after a purchase, the cell is in front of the others.
  void StateBehaviorOnEnter(const std::string& state, Animator& animator) override;
  void StateBehaviorOnExit(const std::string& state, Animator& animator) override;

 protected:
  void OnNothingSold() override;
  virtual void ShowPrice(const StoreProduct& product, int percent);

 private:
  void ShowContents();
  int SalePercentage() const;
  void ShowGreenButton();
  void BuyForCoins();

  Ref<ItemDisplayAddon> _itemsAddon;
  Ref<BundleItemsAddon> _bundleItemsAddon;
  Ref<Text> _saleText, _coinRewardAmount;
  Ref<PriceStrikethrough> _strikethrough;
  Ref<SceneObject> _padlock;
  Ref<SceneObject> _greenFace;  // of the buy button, if the sale has `ShowGreenButtonVariant`
  int _salesPercentage = 0;     // for bundles without a remote value
  float _strikeTweenTime = 1;   // scales the steps of the price's countdown; 0 for none

  StoreItem _storeItem;
  Offer _offer;
  int _siblingIndex = 0;
};

/// The cell in a sale of two bundles. Turns grey when it is bought.
class SaleItemComponentUnflippable : public SaleItemComponent {
  FIELDS(SaleItemComponent, grayImageMaterial, _greenButton, _ribbonButton)

 public:
  using SaleItemComponent::Init;
  void Init(const StoreItem& storeItem, StorePopupEventHandler* eventHandler, Offer offer) override;
  void StateBehaviorOnEnter(const std::string& state, Animator& animator) override;

 private:
  void ShowPurchased();

  Asset<Material> grayImageMaterial;
  Ref<SceneObject> _greenButton, _ribbonButton;
};

/// The cell in a sale of one bundle with a decoration.
class SaleItemComponentDecoration : public SaleItemComponent {
  FIELDS(SaleItemComponent)

 protected:
  void ShowPrice(const StoreProduct& product, int percent) override;
};
