#pragma once

#include "Scripts/Analytics/Social/TeamAnalytics.h"
#include "Scripts/Teams/Kit/TeamPopup.h"

class SDKManager;

/// Sends others a link into the player's team. The invite code is made only once.
class GuildTeamInvitePopupController : public TeamPopup {
  FIELDS(TeamPopup)
  METHODS(OnInviteUsingTextPressed, OnInviteUsingEmailPressed, OnInviteUsingOtherPressed)

 public:
  void Init() override;
  void OnInviteUsingTextPressed();
  void OnInviteUsingEmailPressed();
  void OnInviteUsingOtherPressed();

 private:
  void WithInviteCode(std::function<void()> goOn);
  void Share(void (SDKManager::*share)(), TeamInviteSentEvent::InviteMethod method);
};
