#pragma once

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Teams/Records/TeamInfo.h"
#include "Scripts/UI/Framework/ComponentController.h"

class TeamJoinButton;

/// A team that the player may ask to join.
class GuildTeamListItemComponent : public ComponentController {
  FIELDS(ComponentController, _symbol, _friendMark, _name, _members, _joinButton)
  METHODS(OnJoinButton, OnTeamInfo)

 public:
  void Init(const TeamInfo& team);
  void OnJoinButton();
  void OnTeamInfo();
  /// For tutorials.
  Ref<SceneObject> JoinButton() const;

 private:
  Ref<Image> _symbol;
  Ref<SceneObject> _friendMark;
  Ref<Text> _name, _members;
  Ref<TeamJoinButton> _joinButton;
  TeamInfo _team;
};
