#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Asks the player to log in to the social network to invite friends.
class InviteFriendsPopupController : public PopupController {
  FIELDS(PopupController)
  METHODS(OnFacebookButton)

 public:
  void OnFacebookButton();
};
