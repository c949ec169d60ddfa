#include "Scripts/Analytics/Store/TransactionAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Core/Guid.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"

namespace AnalyticsManager {
namespace {

/// What a transaction shares with the events of its items.
EventParams NewTransaction(TransactionType type, const std::string& bundleName,
                           const std::string& itemSource) {
  bool hasSource = !StringExtensions::Trim(itemSource).empty();
  return {{"transaction_id", NewGuid()},
          {"bundle_name", bundleName},
          {"transaction_type", ToText(type)},
          {"item_source", UnlessEmpty(hasSource ? itemSource : "")}};
}

void LogItemEvent(AnalyticsEventType type, EventParams common, const EventParams& item) {
  common.Set(item);
  RecordEvent(type, std::move(common));
}

void LogItemEvents(AnalyticsEventType type, const EventParams& common, const ItemAmounts& items) {
  for (const auto& [itemId, amount] : items)
    LogItemEvent(type, common, {{"item_name", itemId}, {"item_value", amount}});
}

/// False if the store does not know the product.
bool AddPrice(EventParams& parameters, const StoreItem& bundle) {
  const StoreProduct* product =
      InAppPurchaseManager::Instance().GetStoreProduct(bundle.GetProductId());
  if (!product) {
    DebugLog::LogError("Unable to find store product: " + bundle.GetProductId());
    return false;
  }
  parameters.Set({{"real_currency_type", product->CurrencyCode},
                  {"real_currency_amount", product->PriceDecimal.ToDouble()},
                  {"price_usd", bundle.PriceUsd}});
  return true;
}

}  // namespace

void RecordPurchaseBundle(const std::string& bundleId, int bonusCurrencyReward,
                          const std::string& source) {
  const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(bundleId);
  if (!bundle) return DebugLog::LogError("StoreItem not found: " + bundleId);
  RecordBackendTransaction(*bundle, TransactionType::game_bundle, bonusCurrencyReward, source, {});
}

void RecordPurchaseBundle(const std::string& name, const std::string& source,
                          const ItemAmounts& cost, const ItemAmounts& reward) {
  StoreItem bundle;
  bundle.Id = name;
  bundle.Cost = cost;
  bundle.Reward = reward;
  RecordBackendTransaction(bundle, TransactionType::game_bundle, 0, source, {});
}

void RecordBackendTransaction(const StoreItem& bundle, TransactionType type,
                              int bonusCurrencyReward, const std::string& itemSource,
                              EventParams parameters) {
  const EventParams common = NewTransaction(type, bundle.Id, itemSource);
  if (bonusCurrencyReward > 0)
    LogItemEvent(item_received, common, {{Constants::HardCurrencyId, bonusCurrencyReward}});
  LogItemEvents(item_received, common, bundle.Reward);
  LogItemEvents(item_spent, common, bundle.Cost);
  if (bundle.HasTag(ItemTag::IAPBUNDLE) && !AddPrice(parameters, bundle)) return;

  parameters.Set(common);
  parameters.Set({{"current_game_mode", StringExtensions::ToLower(GetReportableMetaGameModes())},
                  {"level_attempt_id", UnlessEmpty(LevelAttemptId())}});
  RecordEvent(transaction, std::move(parameters));
}

void RecordConsumeItem(const std::string& itemId, int quantity) {
  if (!EconomyManager::Instance().ItemExists(itemId))
    return DebugLog::LogError("StoreItem not found: " + itemId);
  LogItemEvents(item_spent, NewTransaction(TransactionType::consume_item, "", ""),
                {{itemId, quantity}});
}

}  // namespace AnalyticsManager
