#pragma once

#include <optional>
#include <vector>

#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/App/Modes/MetaGameMode.h"
#include "Scripts/Board/Model/Levels/HotStreakTierBonus.h"

/// The level being played, or the last one.
struct LevelInfo {
  int LevelId = 0;
  bool Success = false;
  ::MetaGameMode MetaGameMode{};              ///< in which the level was started
  std::vector<BoosterType> PrelevelBoosters;  ///< chosen before the level
  std::optional<::HotStreakTierBonus> HotStreakTierBonus;
  BoosterType AdGrantedBooster = BoosterType::INVALID;
  BoosterType FTUEBooster = BoosterType::INVALID;  ///< given by a tutorial

  void SetPrelevelBoosters(std::vector<BoosterType> boosters) {
    PrelevelBoosters = std::move(boosters);
  }
};
