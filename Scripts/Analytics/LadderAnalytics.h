#pragma once

#include <string>

namespace AnalyticsManager {

/// A player has entered a ladder for the first time, or reached its top.
void RecordLadderEvent(const std::string& eventType, const std::string& eventId);
void RecordTenLayerLadderEvent(const std::string& eventType, const std::string& eventId);

}  // namespace AnalyticsManager
