#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// What a map character says. It does not count as an open popup.
class ChatBubblePopupController : public PopupController {
  FIELDS(PopupController)
};
