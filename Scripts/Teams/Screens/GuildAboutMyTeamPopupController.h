#pragma once

#include "Scripts/Teams/Kit/TeamPopup.h"

class GuildManagerPopupController;
class GuildTeamInfoPanel;

/// The player's team, with buttons to leave and to edit it.
class GuildAboutMyTeamPopupController : public TeamPopup {
  FIELDS(TeamPopup, _editButton, _teamInfo)
  METHODS(OnLeaveTeamPressed, OnEditTeamPressed)

 public:
  void Init(const Ref<GuildManagerPopupController>& teamPopup);
  void OnLeaveTeamPressed();
  void OnEditTeamPressed();

 private:
  Ref<SceneObject> _editButton;
  Ref<GuildTeamInfoPanel> _teamInfo;
  Ref<GuildManagerPopupController> _popup;  // the team popup below
};
