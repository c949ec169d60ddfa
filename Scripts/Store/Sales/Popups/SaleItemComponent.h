#pragma once

#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/Store/Shop/StoreItemComponent.h"

class BundleItemsAddon;
class ItemDisplayAddon;
class PriceStrikethrough;

/// One bundle in the popup of a sale, for money or for coins. What is bought is marked in the sale,
/// and brings its extras.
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
    bool marksPurchase = true;  ///< at once; else whoever opened it does, when it is time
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

  // While it is being bought it stands before the others.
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
  Ref<SceneObject> _greenFace;  // of the buy button, for sales that want it so
  int _salesPercentage = 0;     // for a bundle of which remote configuration says nothing
  float _strikeTweenTime = 1;   // how long the price counts down; 0: it does not

  StoreItem _storeItem;
  Offer _offer;
  int _siblingIndex = 0;
};

/// In a sale of two bundles: what is bought stays, in grey.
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

/// The one bundle of a sale that is all about a decoration.
class SaleItemComponentDecoration : public SaleItemComponent {
  FIELDS(SaleItemComponent)

 protected:
  void ShowPrice(const StoreProduct& product, int percent) override;
};
