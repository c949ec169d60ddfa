#pragma once

#include <string>

/// How much the player is ready to spend, and on which sales.
namespace AnalyticsManager {

/// Called when the most that the player has paid at once has changed, or the time from which it
/// counts.
void RecordMaxSpendUpdateEvent(bool updatedFromIap, int oldMaxSpend);
/// Records a purchase in a timed sale, with all its bundles that the player has now.
void RecordIapEventSale(const std::string& purchasedBundleName, const std::string& salesId);

}  // namespace AnalyticsManager
