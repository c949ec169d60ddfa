#pragma once

#include <string>

/// How much the player is ready to spend, and on which sales.
namespace AnalyticsManager {

void RecordMaxSpendUpdateEvent(bool updatedFromIap, int oldMaxSpend);
/// A bundle of a timed sale was bought.
void RecordIapEventSale(const std::string& purchasedBundleName, const std::string& salesId);

}  // namespace AnalyticsManager
