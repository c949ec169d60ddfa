#include "Scripts/Analytics/LadderAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

namespace {

ValueMap Details(const std::string& eventType, const std::string& eventId) {
  return {{"ladder_event_type", eventType}, {"ladder_event_id", eventId}};
}

}  // namespace

void AnalyticsManager::RecordLadderEvent(const std::string& eventType, const std::string& eventId) {
  RecordEvent(AnalyticsEventType::ladder_event, Details(eventType, eventId));
}

void AnalyticsManager::RecordTenLayerLadderEvent(const std::string& eventType,
                                                 const std::string& eventId) {
  RecordEvent(AnalyticsEventType::ten_layer_ladder_event, Details(eventType, eventId));
}
