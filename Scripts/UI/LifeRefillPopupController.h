#pragma once

#include <functional>

#include "Scripts/UI/PopupController.h"

/// Offers lives to a player who has too few.
class LifeRefillPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(bool claimFreeLife, std::function<void()> onCancel = {},
            std::function<void()> onPlayerLivesUpdated = {}) {
    PopupController::Init();
  }
};
