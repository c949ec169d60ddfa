#pragma once

#include <string>

/// Live events that the player enters once and may win. Both are recorded with the event's id.
namespace AnalyticsManager {

void RecordLadderEvent(const std::string& eventType, const std::string& eventId);
void RecordTenLayerLadderEvent(const std::string& eventType, const std::string& eventId);
void RecordProgressEvent(const std::string& eventType, const std::string& eventId);

}  // namespace AnalyticsManager
