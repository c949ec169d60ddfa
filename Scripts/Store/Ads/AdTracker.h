#pragma once

#include <cstdint>
#include <map>

#include "Engine/Data/Fields.h"
#include "Scripts/Store/Ads/AdEvents.h"

/// How many advertisements of each placement have been seen today, in UTC.
struct AdTracker {
  std::int64_t Reset = 0;  ///< the midnight after its creation
  std::map<AdPlacement, int> AdSeen;

  static AdTracker StartedAt(std::int64_t now) {
    constexpr std::int64_t Day = 86'400'000;
    return {.Reset = (now / Day + 1) * Day};
  }
  /// The signed-in user's; a new one when there is none that can be read.
  static AdTracker Load(std::int64_t now);
  void Save() const;

  RECORD(Reset, AdSeen)
};
