#pragma once

#include <string>

#include "Engine/Interface/Text.h"

class LevelTestManager;

/// The results of the last play and of the whole test run; empty before the first play has ended.
std::string ReportOf(const LevelTestManager& tests);

/// Shows the report of a test run on a plate over the board, if `ShowStats` is set.
class PlayReport : public Component {
  FIELDS(Component, _plate, _text)

 protected:
  void LateTick() override;

 private:
  Ref<SceneObject> _plate;
  Ref<Text> _text;
};
