#include "Scripts/Analytics/Store/PurchaseAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/App/AttributionAnalytics.h"
#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/Data/Economy/EconomyManager.h"

namespace AnalyticsManager {
namespace {

/// Null, and logged, if the catalogue has no bundle for the product.
const StoreItem* FindBundle(const std::string& productId) {
  const StoreItem* bundle = EconomyManager::Instance().FindIapBundleInfo(productId);
  if (!bundle) DebugLog::LogError("StoreItem not found: " + productId);
  return bundle;
}

void RecordIapTransactionStatus(AnalyticsEventType status, const std::string& productId,
                                const std::string& context) {
  if (FindBundle(productId)) RecordEvent(status, {{"product_id", productId}, {"context", context}});
}

}  // namespace

void RecordPurchaseIapStart(const std::string& productId, const std::string& context) {
  RecordIapTransactionStatus(iap_start, productId, context);
}

void RecordPurchaseIapCancel(const std::string& productId, const std::string& context) {
  RecordIapTransactionStatus(iap_cancel, productId, context);
}

void RecordPurchaseIapFail(const std::string& productId, const std::string& context) {
  RecordIapTransactionStatus(iap_fail, productId, context);
}

void RecordPurchaseIapComplete(const std::string& productId, const std::string& context,
                               const std::string& transactionId) {
  if (const StoreItem* bundle = FindBundle(productId)) {
    RecordBackendTransaction(*bundle, TransactionType::iap_purchase, 0, "",
                             {{"product_id", bundle->GetProductId()}, {"context", context}});
  }
  TrackAttributionRevenue(productId, transactionId);
  TrackFBRevenue(productId, context);
  if (StringExtensions::ToLower(productId).find("starter") != std::string::npos)
    TrackAttributionEvent(STARTER_BUNDLE_EVENT_TOKEN);
}

}  // namespace AnalyticsManager
