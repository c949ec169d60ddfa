#pragma once

#include <cstdint>
#include <string>

namespace AnalyticsManager {

/// `buttonClicked` is empty when the popup opens.
void RecordLivesPopupEvent(const std::string& buttonClicked, const std::string& buttonShow);
/// The player has claimed the lives of an event, after an advertisement or without one.
void RecordUnlimitedLivesEventClaim(std::int64_t unlimitedLivesClaimedMs, bool isAdRewarded);

}  // namespace AnalyticsManager
