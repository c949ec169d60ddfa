#pragma once

#include <string>
#include <vector>

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Teams/Records/TeamMessageData.h"

/// A member as all screens of teams show him: portrait, the mark of his role, and his name, which
/// shows as he has typed it; frame and name are golden while his paid season pass runs. Extend the
/// template `TeamMemberFace`, and name the label if the name stands beside it:
///   "Face": { "extends": "TeamMemberFace", "TeamMemberFace": { "name": "../Name" } }
class TeamMemberFace : public Component {
  FIELDS(Component, _portrait, _frame, _goldFrame, _name, _leader, _coleader, _new, _member)

 public:
  /// With the role that he has in the player's team.
  void Show(const TeamPlayerLook& look, const std::string& userId);
  void Show(const TeamPlayerLook& look, TeamRole role);
  /// Without the mark of a role, for who is no member yet.
  void Show(const TeamPlayerLook& look);
  /// The player himself.
  void ShowPlayer();

 private:
  void ShowRole(std::optional<TeamRole> role);

  Ref<Image> _portrait;
  Ref<SceneObject> _frame, _goldFrame;
  Ref<Text> _name;
  std::vector<Ref<SceneObject>> _leader, _coleader, _new, _member;  // the marks of each role
  int _shown = 0;
};
