#pragma once

#include <cstdint>
#include <string>

/// How the piggy bank fills, and what breaking it costs.
struct PiggyBankConfig {
  std::string bundleId;
  int unlockLevelId = 0;
  std::int64_t duration = 0;  ///< milliseconds
  int coinMultiplier = 0;
};
