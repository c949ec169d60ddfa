#pragma once

#include <string>
#include <vector>

/// The player's record.
struct PlayerData {
  int CurrentLevelAttempts = 0;
  std::vector<std::string> completedFtues;
};
