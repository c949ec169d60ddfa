#pragma once

#include <memory>

#include "Scripts/UI/Framework/PopupController.h"

struct TeamInviteData;

/// Shows who invites the player into which team.
class GuildTeamInviteePopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(const std::shared_ptr<TeamInviteData>& invite) { PopupController::Init(); }
};
