#pragma once

#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"

class CustomTimer;

/// A button that asks the team for lives. While the player cannot ask, it is locked and counts
/// down.
class TeamRequestLivesButton : public Component {
  FIELDS(Component, _requestButton, _buttonRequestText, _countdown, _restingLook)

 public:
  void Refresh();

 protected:
  void OnCreated() override;

 private:
  Ref<Button> _requestButton;
  Ref<Text> _buttonRequestText;
  Ref<CustomTimer> _countdown;
  Ref<SceneObject> _restingLook;
};
