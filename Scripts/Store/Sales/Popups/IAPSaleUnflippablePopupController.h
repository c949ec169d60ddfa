#pragma once

#include "Scripts/Store/Sales/Popups/BaseIAPSalePopupController.h"

class OfferCountdown;

/// A sale of two bundles, with a last chance after its end.
class IAPSaleUnflippablePopupController : public BaseIAPSalePopupController {
  FIELDS(BaseIAPSalePopupController, _setBundleImagesFromConfig, _countdown)

 public:
  void Init() override;
  /// Also declines the last chance.
  void OnCancel() override;
  void StorePopupPurchaseSucceeded() override;

 private:
  bool _setBundleImagesFromConfig = true;
  Ref<OfferCountdown> _countdown;
};
