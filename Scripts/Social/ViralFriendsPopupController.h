#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Invites friends.
class ViralFriendsPopupController : public PopupController {
  FIELDS(PopupController)
};
