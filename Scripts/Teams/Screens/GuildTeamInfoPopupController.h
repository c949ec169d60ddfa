#pragma once

#include "Scripts/Teams/Kit/TeamPopup.h"
#include "Scripts/Teams/Records/TeamInfo.h"
#include "Scripts/Teams/Service/TeamAnswer.h"

class GuildTeamInfoPanel;
class GuildTeamMembersListPanel;
class TeamJoinButton;

/// Shows any team. Each derived class has its own template.
class GuildTeamInfoPopupController : public TeamPopup {
  FIELDS(TeamPopup, _team, _members, _join)
  METHODS(OnJoinTeamPressed, OnInfoPressed)

 public:
  void Init(const TeamInfo& team);
  /// A player with a team is first asked to leave it.
  void OnJoinTeamPressed();
  void OnInfoPressed();

 private:
  void OnJoinAnswered(const TeamAnswer& answer);

  Ref<GuildTeamInfoPanel> _team;
  Ref<GuildTeamMembersListPanel> _members;  // null in the basic form, like `_join`
  Ref<TeamJoinButton> _join;
  TeamInfo _teamInfo;
};

/// Shows only the team.
class GuildTeamInfoPopupControllerBasic : public GuildTeamInfoPopupController {
  FIELDS(GuildTeamInfoPopupController)
};

/// Also shows the members and the button to join.
class GuildTeamInfoPopupControllerExtended : public GuildTeamInfoPopupController {
  FIELDS(GuildTeamInfoPopupController)
};
