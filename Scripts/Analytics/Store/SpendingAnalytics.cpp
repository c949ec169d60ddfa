#include "Scripts/Analytics/Store/SpendingAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

void AnalyticsManager::RecordMaxSpendUpdateEvent(bool updatedFromIap, int oldMaxSpend) {
  RecordEvent(max_spend_update,
              {{"updated_from_iap", TrueOrFalse(updatedFromIap)}, {"old_max_spend", oldMaxSpend}});
}

void AnalyticsManager::RecordIapEventSale(const std::string& purchasedBundleName,
                                          const std::string& salesId) {
  RecordEvent(iap_sale_event, {{"sale_id", salesId}, {"bundle_purchased", purchasedBundleName}});
}
