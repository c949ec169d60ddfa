#include "Scripts/Analytics/Store/PurchaseAnalytics.h"

#include "Engine/Core/Log.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"

namespace AnalyticsManager {
namespace {

void RecordIapStatus(AnalyticsEventType status, const std::string& productId,
                     const std::string& context) {
  const StoreItem* bundle = EconomyManager::Instance().FindIapBundleInfo(productId);
  if (!bundle) return DebugLog::LogError("StoreItem not found: " + productId);
  RecordEvent(status, {{"product_id", bundle->GetProductId()}, {"context", context}});
}

// For install attribution and the social network. There are no such services here: it goes to the
// log.
void ReportRevenue(const std::string& productId, const std::string& transactionId) {
  const StoreProduct* product = InAppPurchaseManager::Instance().GetStoreProduct(productId);
  if (!product) return;
  Log::Message(Format("[Attribution] revenue {0} {1} of {2}", product->PriceDecimal.ToText(),
                      product->CurrencyCode, transactionId));
  if (productId.find("starter") != std::string::npos)
    Log::Message("[Attribution] starter bundle " + productId);
}

}  // namespace

void RecordPurchaseIapStart(const std::string& productId, const std::string& context) {
  RecordIapStatus(iap_start, productId, context);
}

void RecordPurchaseIapCancel(const std::string& productId, const std::string& context) {
  RecordIapStatus(iap_cancel, productId, context);
}

void RecordPurchaseIapFail(const std::string& productId, const std::string& context) {
  RecordIapStatus(iap_fail, productId, context);
}

void RecordPurchaseIapComplete(const std::string& productId, const std::string& context,
                               const std::string& transactionId) {
  RecordEvent(
      transaction,
      {{"transaction_type", "iap_purchase"}, {"product_id", productId}, {"context", context}});
  ReportRevenue(productId, transactionId);
}

}  // namespace AnalyticsManager
