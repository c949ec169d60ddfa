#pragma once

#include <cstdint>

namespace AnalyticsManager {

/// The player has claimed the lives of an event, after an advertisement or without one.
void RecordUnlimitedLivesEventClaim(std::int64_t unlimitedLivesClaimedMs, bool isAdRewarded);

}  // namespace AnalyticsManager
