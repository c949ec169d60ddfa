#pragma once

#include "Scripts/UI/Notices/Notice.h"

/// Invites the player to bring friends.
class InviteFriendsNotice : public Notice {
  FIELDS(Notice)
  METHODS(OnButtonPressed)

 public:
  void OnButtonPressed();
};
