#pragma once

#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Shows what a finished day has brought.
class EndOfDayPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(const RewardMap& rewards) { PopupController::Init(); }
};
