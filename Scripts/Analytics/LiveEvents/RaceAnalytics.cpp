#include "Scripts/Analytics/LiveEvents/RaceAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

namespace AnalyticsManager {

void RecordLadderEvent(const std::string& eventType, const std::string& eventId) {
  RecordEvent(ladder_event, {{"ladder_event_type", eventType}, {"ladder_event_id", eventId}});
}

void RecordTenLayerLadderEvent(const std::string& eventType, const std::string& eventId) {
  RecordEvent(ten_layer_ladder_event,
              {{"ladder_event_type", eventType}, {"ladder_event_id", eventId}});
}

void RecordProgressEvent(const std::string& eventType, const std::string& eventId) {
  RecordEvent(progress_event, {{"progress_event_type", eventType}, {"progress_event_id", eventId}});
}

}  // namespace AnalyticsManager
