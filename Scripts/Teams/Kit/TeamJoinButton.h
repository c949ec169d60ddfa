#pragma once

#include "Engine/Interface/Controls.h"

struct TeamInfo;

/// The button to join a team. Shows if the team is full, or the player's request awaits an answer.
class TeamJoinButton : public Component {
  FIELDS(Component, _button, _label, _grey)

 public:
  void Show(const TeamInfo& team);

 private:
  Ref<Button> _button;
  Ref<Text> _label;
  Ref<SceneObject> _grey;
};
