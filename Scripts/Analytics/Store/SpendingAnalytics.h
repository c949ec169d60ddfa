#pragma once

#include <string>

/// How much the player is ready to spend, and on which sales.
namespace AnalyticsManager {

/// The most that he has paid at once has changed, or the time since which it counts.
void RecordMaxSpendUpdateEvent(bool updatedFromIap, int oldMaxSpend);
/// He has bought a bundle of a timed sale: tells which of them all he has now.
void RecordIapEventSale(const std::string& purchasedBundleName, const std::string& salesId);

}  // namespace AnalyticsManager
