#pragma once

#include <map>
#include <string>

/// What the player gains and pays. An empty source is none.
namespace AnalyticsManager {

using ItemAmounts = std::map<std::string, int>;

/// A bundle of the catalogue was bought with items, or granted.
void RecordPurchaseBundle(const std::string& bundleId, int bonusCurrencyReward,
                          const std::string& source);
/// A grant that the catalogue does not list.
void RecordPurchaseBundle(const std::string& name, const std::string& source,
                          const ItemAmounts& cost, const ItemAmounts& reward);
void RecordConsumeItem(const std::string& itemId, int quantity);

}  // namespace AnalyticsManager
