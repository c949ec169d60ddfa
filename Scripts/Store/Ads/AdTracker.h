#pragma once

#include <cstdint>
#include <map>

#include "Engine/Data/Fields.h"
#include "Scripts/Store/Ads/AdEvents.h"

/// Counts the advertisements seen today, in UTC, by placement.
struct AdTracker {
  std::int64_t Reset = 0;  ///< the midnight after its creation
  std::map<AdPlacement, int> AdSeen;

  static AdTracker StartedAt(std::int64_t now) {
    constexpr std::int64_t Day = 86'400'000;
    return {.Reset = (now / Day + 1) * Day};
  }
  /// Loads the tracker of the signed-in user. A new one if none can be read.
  static AdTracker Load(std::int64_t now);
  void Save() const;

  RECORD(Reset, AdSeen)
};
