#pragma once

#include "Scripts/Teams/Kit/TeamPopup.h"
#include "Scripts/Teams/Records/TeamInfo.h"
#include "Scripts/Teams/Service/TeamAnswer.h"

class GuildTeamInfoPanel;
class GuildTeamMembersListPanel;
class TeamJoinButton;

/// Any team. Each of its forms has a template of its own.
class GuildTeamInfoPopupController : public TeamPopup {
  FIELDS(TeamPopup, _team, _members, _join)
  METHODS(OnJoinTeamPressed, OnInfoPressed)

 public:
  void Init(const TeamInfo& team);
  /// Who has a team is asked to leave it first.
  void OnJoinTeamPressed();
  void OnInfoPressed();

 private:
  void OnJoinAnswered(const TeamAnswer& answer);

  Ref<GuildTeamInfoPanel> _team;
  Ref<GuildTeamMembersListPanel> _members;  // none in the basic form, as the button
  Ref<TeamJoinButton> _join;
  TeamInfo _teamInfo;
};

/// Just the team.
class GuildTeamInfoPopupControllerBasic : public GuildTeamInfoPopupController {
  FIELDS(GuildTeamInfoPopupController)
};

/// With its members, and the way in.
class GuildTeamInfoPopupControllerExtended : public GuildTeamInfoPopupController {
  FIELDS(GuildTeamInfoPopupController)
};
