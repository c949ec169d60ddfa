#pragma once

#include <functional>
#include <vector>

#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/Store/Shop/StoreItemComponent.h"

class BundleItemComponent;
class OfferCountdown;

/// The cell of a bundle with several items.
class StoreBundleComponent : public StoreItemComponent {
  FIELDS(StoreItemComponent, _bundleItems, _countdown, _saleRoot, _saleText, _iconSale,
         _iconSaleText, _borderGold, _bannerGold, _bannerGoldTitle, _buttonBuy, _buttonBuyGold,
         _buttonBuyGoldText)

 public:
  /// The terms of a bundle that is cheaper for a while.
  struct TimedOffer {
    std::string Id;  ///< the seller's `OfferId`, if it has one
    std::string TitleKey, ImageId;
    int Discount = 0;  ///< in percent; 0 shows none
    std::function<TimeSpan()> TimeLeft;
    std::function<bool()> IsOn;         ///< if not, the cell is removed
    std::function<void()> OnPurchased;  ///< marks the purchase, even if the cell is gone
  };

  void Init(const StoreItem& storeItem, const std::string& context,
            StorePopupEventHandler* eventHandler) override;
  void Init(const StoreItem& storeItem, const std::string& context,
            StorePopupEventHandler* eventHandler, TimedOffer offer);
  std::string OfferId() const override { return _offer.Id; }
  void OnPurchaseSuccess() override;

 private:
  void ShowContents(const StoreItem& storeItem);
  void ShowDiscount(int percent);
  void CountDown();
  void ShowSpecialTreatment(const StoreItem& storeItem);

  std::vector<Ref<BundleItemComponent>> _bundleItems;  // the first one is for coins
  Ref<OfferCountdown> _countdown;
  Ref<SceneObject> _saleRoot, _iconSale, _borderGold, _bannerGold, _buttonBuy, _buttonBuyGold;
  Ref<Text> _saleText, _iconSaleText, _bannerGoldTitle, _buttonBuyGoldText;
  TimedOffer _offer;
};
