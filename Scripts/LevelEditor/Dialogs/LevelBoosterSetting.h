#pragma once

#include "Scripts/LevelEditor/Dialogs/BoosterListPanel.h"

/// Which boosters the player may use within the level.
class LevelBoosterSetting : public BoosterListPanel {
  FIELDS(BoosterListPanel)

 public:
  LevelBoosterSetting();

 protected:
  void OnActivated() override { DrawAllBoosters(); }
};
