#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Lets the player put on the outfit that a season has brought him.
class ChasePrizeSelectPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  /// -1 begins with what he wears.
  void Init(int selectIndexOverride) { PopupController::Init(); }
};
