#pragma once

#include "Scripts/UI/Notices/Notice.h"

class InviteFriendsNotice : public Notice {
  FIELDS(Notice)
  METHODS(OnButtonPressed)

 public:
  void OnButtonPressed();
};
