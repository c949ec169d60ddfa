#include "Scripts/Analytics/Store/StarterBundleAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

namespace AnalyticsManager {
namespace {

void RecordStarterBundle(AnalyticsEventType type, const StarterBundleV2Manager::Bundle& bundle) {
  RecordEvent(type, {{"sale_duration_sec", bundle.LengthOfTimeToShowMs / 1000},
                     {"last_chance_duration_sec", bundle.LastChanceDurationMs / 1000},
                     {"unlock_level_id", bundle.SurfacingLevel},
                     {"bundle_id", bundle.PriceBundleId},
                     {"is_anchor_bundle", bundle.BundleIndex == 0}});
}

}  // namespace

void OnStarterBundleV2Start(const StarterBundleV2Manager::Bundle& bundle) {
  RecordStarterBundle(AnalyticsEventType::iap_starter_sale_start, bundle);
}

void OnStarterBundleV2Purchased(const StarterBundleV2Manager::Bundle& bundle) {
  RecordStarterBundle(AnalyticsEventType::iap_starter_sale_purchased, bundle);
}

}  // namespace AnalyticsManager
