#pragma once

#include "Scripts/LevelEditor/Objectives/SingleGoalPanel.h"

/// How much honey an `Invasion` level asks for.
class InvasionMode : public SingleGoalPanel {
  FIELDS(SingleGoalPanel)
  METHODS(CountAllBlockers)

 public:
  InvasionMode() : SingleGoalPanel("SPREADER_BLOCKER", "Cannot parse input") {}
  void CountAllBlockers();
};
