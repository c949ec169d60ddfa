#pragma once

#include <string>

#include "Engine/Interface/Text.h"

class LevelTestManager;

/// What the last play and all plays of a test run came to; empty before the first has ended.
std::string ReportOf(const LevelTestManager& tests);

/// Shows it on a plate over the board, while the designer wants to see it.
class PlayReport : public Component {
  FIELDS(Component, _plate, _text)

 protected:
  void LateTick() override;

 private:
  Ref<SceneObject> _plate;
  Ref<Text> _text;
};
