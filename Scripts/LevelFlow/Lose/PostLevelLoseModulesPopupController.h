#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Shows what a loss costs in the live events, before the level may be tried again.
class PostLevelLoseModulesPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(std::function<void()> onComplete) { ClosePopup(std::move(onComplete)); }
};
