#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class CharacterMover;

/// Lets the player choose what a character wears.
class CharacterSelectPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(const Ref<CharacterMover>& character, bool rewardSequence, int selectIndexOverride) {
    PopupController::Init();
  }
};
