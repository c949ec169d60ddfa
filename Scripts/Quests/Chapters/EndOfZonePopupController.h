#pragma once

#include "Engine/Interface/Controls.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Shows a region that is finished.
class EndOfZonePopupController : public PopupController {
  FIELDS(PopupController, _zoneImage)
  METHODS(OnConfirm)

 public:
  void Init(int zoneId);
  void OnConfirm() { ClosePopup(); }

 private:
  Ref<Image> _zoneImage;
};
