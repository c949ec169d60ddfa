#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class Text;

/// Asks for the player's best friends. Does not invite them yet.
class BestFriendsPopupController : public PopupController {
  FIELDS(PopupController, _inviteText)
  METHODS(OnInviteButton)

 public:
  void Init() override;
  void OnInviteButton();

 private:
  Ref<Text> _inviteText;
};
