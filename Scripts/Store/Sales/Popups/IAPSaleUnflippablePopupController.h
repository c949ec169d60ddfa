#pragma once

#include "Scripts/Store/Sales/Popups/BaseIAPSalePopupController.h"

class Image;
class OfferCountdown;

/// A sale of two bundles, with a last chance after its end.
class IAPSaleUnflippablePopupController : public BaseIAPSalePopupController {
  FIELDS(BaseIAPSalePopupController, _bundleImages, _setBundleImagesFromConfig, _countdown)

 public:
  void Init() override;
  /// Declines the last chance.
  void OnCancel() override;
  void StorePopupPurchaseSucceeded() override;

 private:
  void ShowBundleImages();

  std::vector<Ref<Image>> _bundleImages;
  bool _setBundleImagesFromConfig = true;
  Ref<OfferCountdown> _countdown;
};
