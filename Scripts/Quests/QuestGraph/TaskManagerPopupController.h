#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// The player's quests, mail and friends, in tabs.
class TaskManagerPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  INNER_ENUM(TaskType, None, Quest, Mail, Friend)

  void Init(TaskType tab) { PopupController::Init(); }
};
