#pragma once

#include <string>

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/RewardMap.h"

class EventParams;
struct StoreItem;

/// What the player gains and pays: a transaction, and an event for each of its items, all with the
/// same id. An empty source is left out.
namespace AnalyticsManager {

ENUM(TransactionType, iap_purchase, game_bundle, consume_item)
using ItemAmounts = RewardMap;

/// Called when a bundle of the catalogue was bought with items, or granted, with a bonus on top.
void RecordPurchaseBundle(const std::string& bundleId, int bonusCurrencyReward,
                          const std::string& source);
/// A grant that the catalogue does not list.
void RecordPurchaseBundle(const std::string& name, const std::string& source,
                          const ItemAmounts& cost, const ItemAmounts& reward);
/// `parameters` are the transaction's own.
void RecordBackendTransaction(const StoreItem& bundle, TransactionType type,
                              int bonusCurrencyReward, const std::string& itemSource,
                              EventParams parameters);
void RecordConsumeItem(const std::string& itemId, int quantity);

}  // namespace AnalyticsManager
