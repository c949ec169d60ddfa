#include "Scripts/Analytics/UnlimitedLivesAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

void AnalyticsManager::RecordUnlimitedLivesEventClaim(std::int64_t unlimitedLivesClaimedMs,
                                                      bool isAdRewarded) {
  RecordEvent(AnalyticsEventType::unlimited_lives_claim_event,
              {{"claimed_seconds", unlimitedLivesClaimedMs / 1000},
               {"ad_rewarded", TrueOrFalse(isAdRewarded)}});
}
