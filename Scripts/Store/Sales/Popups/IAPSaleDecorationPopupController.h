#pragma once

#include "Scripts/Store/Sales/Popups/BaseIAPSalePopupController.h"

class OfferCountdown;

/// A sale of one bundle with a decoration for the village. Players who may not buy yet can preview
/// it.
class IAPSaleDecorationPopupController : public BaseIAPSalePopupController {
  FIELDS(BaseIAPSalePopupController, _messageText, _outsideButtonsPreview, _continueButtonText,
         _countdown)
  METHODS(OnPreviewButtonPressed)

 public:
  void Init() override;
  void StorePopupPurchaseSucceeded() override;
  void OnPreviewButtonPressed();

 private:
  void PlaySequence(const std::string& key);

  Ref<Text> _messageText, _continueButtonText;
  Ref<SceneObject> _outsideButtonsPreview;
  Ref<OfferCountdown> _countdown;
};
