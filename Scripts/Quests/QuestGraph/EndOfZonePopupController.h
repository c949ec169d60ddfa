#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Shows a region that is finished.
class EndOfZonePopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(int zoneId) { PopupController::Init(); }
};
