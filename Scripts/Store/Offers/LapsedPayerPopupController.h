#pragma once

#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/Store/Offers/LapsedPayerBasePopupController.h"
#include "Scripts/Store/Shop/ProductSeller.h"

class BundleItemsAddon;
class PriceStrikethrough;
class Text;

/// Sells the bundle of the plain offer.
class LapsedPayerPopupController : public LapsedPayerBasePopupController, public ProductSeller {
  FIELDS(LapsedPayerBasePopupController, _priceStrikethrough, _saleText, _currencyText,
         _currencyIcon, _itemsAddon)
  METHODS(OnPurchase, OnCloseButton)

 public:
  void Init(const Bundle& bundle);
  void OnPurchase();
  /// In the last chance, also declines this and later last chances for the bundle.
  void OnCloseButton();
  std::string OfferId() const override { return LapsedPayerSaleManager::OfferId(); }
  void OnPurchaseSuccess() override;

 private:
  Ref<PriceStrikethrough> _priceStrikethrough;
  Ref<Text> _saleText, _currencyText;
  Ref<Rectangle> _currencyIcon;
  Ref<BundleItemsAddon> _itemsAddon;
  std::string _productId;
};
