#pragma once

#include <string>

#include "Scripts/UI/Framework/PopupController.h"

struct TeamMemberProfile;

/// A member of the team, and what the player may do with him.
class GuildAboutPlayerPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  /// `isPending`: he only asks to join.
  void Init(const std::string& memberId, const TeamMemberProfile& profile, bool isPending) {
    PopupController::Init();
  }
};
