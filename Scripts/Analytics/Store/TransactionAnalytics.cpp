#include "Scripts/Analytics/Store/TransactionAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Data/Economy/EconomyManager.h"

namespace AnalyticsManager {
namespace {

void ReportItems(AnalyticsEventType type, const ItemAmounts& items) {
  for (const auto& [itemId, amount] : items)
    RecordEvent(type, {{"item_name", itemId}, {"item_value", amount}});
}

}  // namespace

void RecordPurchaseBundle(const std::string& bundleId, int bonusCurrencyReward,
                          const std::string& source) {
  const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(bundleId);
  if (!bundle) return DebugLog::LogError("StoreItem not found: " + bundleId);
  if (bonusCurrencyReward > 0)
    ReportItems(item_received, {{Constants::HardCurrencyId, bonusCurrencyReward}});
  RecordPurchaseBundle(bundleId, source, bundle->Cost, bundle->Reward);
}

void RecordPurchaseBundle(const std::string& name, const std::string& source,
                          const ItemAmounts& cost, const ItemAmounts& reward) {
  ReportItems(item_received, reward);
  ReportItems(item_spent, cost);
  RecordEvent(transaction, {{"bundle_name", name}, {"source", source}});
}

void RecordConsumeItem(const std::string& itemId, int quantity) {
  ReportItems(item_spent, {{itemId, quantity}});
}

}  // namespace AnalyticsManager
