#pragma once

#include "Scripts/UI/PopupController.h"

/// The moves have run out: the player buys some more, or gives up.
class PreFailPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(std::function<void()> onFinishQuitting, bool didQuit);
};
