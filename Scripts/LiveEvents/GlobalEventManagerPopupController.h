#pragma once

#include "Scripts/LiveEvents/GlobalEventManager.h"
#include "Scripts/UI/Framework/PopupController.h"

/// The events hub: a card for each running event.
class GlobalEventManagerPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(GlobalEventManager::Type type) { PopupController::Init(); }
};
