#pragma once

#include <string>

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/RewardMap.h"

class EventParams;
struct StoreItem;

/// What the player gains and pays: a transaction, and an event for each of its items, which share
/// its id. An empty source is none.
namespace AnalyticsManager {

ENUM(TransactionType, iap_purchase, game_bundle, consume_item)
using ItemAmounts = RewardMap;

/// A bundle of the catalogue was bought with items, or granted; the bonus came on top of it.
void RecordPurchaseBundle(const std::string& bundleId, int bonusCurrencyReward,
                          const std::string& source);
/// A grant that the catalogue does not list.
void RecordPurchaseBundle(const std::string& name, const std::string& source,
                          const ItemAmounts& cost, const ItemAmounts& reward);
/// `parameters` are the transaction's own.
void RecordBackendTransaction(const StoreItem& bundle, TransactionType type,
                              int bonusCurrencyReward, const std::string& itemSource,
                              EventParams parameters);
/// A single item of the catalogue was used up.
void RecordConsumeItem(const std::string& itemId, int quantity);

}  // namespace AnalyticsManager
