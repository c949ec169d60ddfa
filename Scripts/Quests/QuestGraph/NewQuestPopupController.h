#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Announces a quest that has just opened.
class NewQuestPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(const std::string& questId, bool enterLeft, bool autoDestroy, float initDelay,
            bool interactable) {
    PopupController::Init();
  }
};
