#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Friends can be invited by who is connected.
class InviteFriendsPopupController : public PopupController {
  FIELDS(PopupController)
  METHODS(OnFacebookButton)

 public:
  void OnFacebookButton();
};
