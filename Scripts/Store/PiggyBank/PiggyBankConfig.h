#pragma once

#include <cstdint>
#include <string>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Core/ContentKinds.h"

/// How the piggy bank fills, and what breaking it costs.
struct PiggyBankConfig {
  std::string bundleId;  ///< its coins are what the piggy bank holds and pays
  int unlockLevelId = 0;
  std::int64_t duration = 0;  ///< of each countdown, in milliseconds; 0 for none
  int coinMultiplier = 0;     ///< for the coins of a won level

  RECORD(ABundle(bundleId), unlockLevelId, duration, coinMultiplier)
};
