#pragma once

#include "Scripts/LevelEditor/Objectives/SingleGoalPanel.h"

/// How many wrappers a `ClearBehindBoard` level asks for, counted in layers.
class ClearBehindBoardSetting : public SingleGoalPanel {
  FIELDS(SingleGoalPanel)
  METHODS(CountAllLayers)

 public:
  ClearBehindBoardSetting() : SingleGoalPanel("JELLY_BLOCKER", "Cannot parse target") {}
  void CountAllLayers();
};
