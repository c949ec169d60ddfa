#pragma once

#include <cstdint>
#include <string>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Core/ContentKinds.h"

/// How the piggy bank fills, and what breaking it costs.
struct PiggyBankConfig {
  std::string bundleId;  ///< its coins are what the piggy bank holds, and pays
  int unlockLevelId = 0;
  std::int64_t duration = 0;  ///< of a period that is counted down, in milliseconds; 0: none is
  int coinMultiplier = 0;     ///< of the coins of a won level

  RECORD(ABundle(bundleId), unlockLevelId, duration, coinMultiplier)
};
