#pragma once

#include "Engine/Interface/Controls.h"

struct TeamInfo;

/// The button with which a player asks to join a team. It says why he cannot when the team is full,
/// or when his request waits for an answer.
class TeamJoinButton : public Component {
  FIELDS(Component, _button, _label, _grey)

 public:
  void Show(const TeamInfo& team);

 private:
  Ref<Button> _button;
  Ref<Text> _label;
  Ref<SceneObject> _grey;
};
