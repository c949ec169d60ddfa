#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Teams/Records/TeamMessageData.h"

/// Shows a member on all team screens: portrait, mark of the role, and the name as they typed it.
/// Frame and name are golden while their paid season pass runs. Extend the template
/// `TeamMemberFace`, and set `name` if the name stands beside the face:
///   "Face": { "extends": "TeamMemberFace", "TeamMemberFace": { "name": "../Name" } }
class TeamMemberFace : public Component {
  FIELDS(Component, _portrait, _frame, _goldFrame, _name, _leader, _coleader, _new, _member)

 public:
  /// Shows the user's role in the player's team.
  void Show(const TeamPlayerLook& look, const std::string& userId);
  void Show(const TeamPlayerLook& look, TeamRole role);
  /// Shows no role, for players who are not members yet.
  void Show(const TeamPlayerLook& look);
  void ShowPlayer();

 private:
  void ShowRole(std::optional<TeamRole> role);

  Ref<Image> _portrait;
  Ref<SceneObject> _frame, _goldFrame;
  Ref<Text> _name;
  std::vector<Ref<SceneObject>> _leader, _coleader, _new, _member;  // the marks of each role
  int _shown = 0;
};
