#include "Scripts/Analytics/Store/AdAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Store/Ads/AdEvents.h"

void AnalyticsManager::RecordAdEvent(const std::string& eventType, const std::string& adType,
                                     AdPlacement placement, const std::string& source,
                                     int errorCode) {
  EventParams params{{"ad_event_type", eventType},
                     {"ad_type", adType},
                     {"ad_placement", ToText(placement)},
                     {"ad_source", UnlessEmpty(source)}};
  if (errorCode != 0) params["ad_error_code"] = errorCode;
  RecordEvent(ad_event, std::move(params));
}

void AnalyticsManager::RecordAdCapEvent(const std::string& type, int adsSeen, int adsCap,
                                        AdPlacement placement) {
  RecordEvent(ad_cap_event, {{"type", type},
                             {"ads_seen", adsSeen},
                             {"ads_cap", adsCap},
                             {"placement", ToText(placement)}});
}
