#include "Scripts/Analytics/App/AttributionAnalytics.h"

#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Services/Hosted/AttributionKit.h"

namespace AnalyticsManager {

void TrackAttributionEvent(const std::string& eventToken, const AttributionParams&) {
  if (!eventToken.empty()) Log::Message("[Attribution] " + eventToken);
}

void TrackAttributionEvent(AttributionToken event, const AttributionParams& eventParams) {
  TrackAttributionEvent(ToText(event), eventParams);
}

void TrackAttributionD0CoinSpendEvent(int index) {
  TrackAttributionEvent(index == 0 ? D0_COIN_SPEND_TOKEN : SECOND_D0_COIN_SPEND_TOKEN);
}

void TrackAttributionBoosterUsageEvent(int tier) {
  TrackAttributionEvent(tier == 0 ? FIRST_TIER_BOOSTER_USE_TOKEN : SECOND_TIER_BOOSTER_USE_TOKEN);
}

void TrackAttributionExtraMovesEvent(int tier) {
  TrackAttributionEvent(tier == 0 ? FIRST_TIER_EXTRA_MOVE_TOKEN : SECOND_TIER_EXTRA_MOVE_TOKEN);
}

void TrackAttributionStoreOpen() { TrackAttributionEvent(STORE_OPEN_TOKEN); }

void RecordAttributionEvent(const Attribution& attribution) {
  RecordEvent(trackerAttribution,
              {{"acquisitionChannel", attribution.network + "-" + attribution.campaign},
               {"trkAttrActivityKind", "UNKNOWN"},
               {"trkAttrAdgroup", attribution.adgroup},
               {"trkAttrCampaign", attribution.campaign},
               {"trkAttrClickLabel", attribution.clickLabel},
               {"trkAttrCreative", attribution.creative},
               {"trkAttrDeviceId", attribution.deviceId},
               {"trkAttrNetwork", attribution.network},
               {"trkAttrTrackerToken", attribution.trackerToken}},
              false);
}

}  // namespace AnalyticsManager
