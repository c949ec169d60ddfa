#pragma once

#include <optional>

#include "Scripts/App/MetaGameMode.h"
#include "Scripts/Board/Pieces/BoosterType.h"
#include "Scripts/LiveEvents/HotStreakTierBonus.h"

/// The level being played, or the last one.
struct LevelInfo {
  int LevelId = 0;
  bool Success = false;
  ::MetaGameMode MetaGameMode = ::MetaGameMode::DEFAULT;
  BoosterType FTUEBooster = BoosterType::INVALID;  ///< given by a tutorial
  std::optional<::HotStreakTierBonus> HotStreakTierBonus;
};
