#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class CustomPropGroup;

/// Lets the player choose how a place on the map looks.
class ItemSelectPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(const Ref<CustomPropGroup>& propGroup, bool questReward, int selectIndexOverride) {
    PopupController::Init();
  }
};
