#pragma once

#include <string>

/// What purchases with real money report. The context says where the player has bought.
namespace AnalyticsManager {

void RecordPurchaseIapStart(const std::string& productId, const std::string& context);
void RecordPurchaseIapCancel(const std::string& productId, const std::string& context);
void RecordPurchaseIapFail(const std::string& productId, const std::string& context);
/// Also reports the revenue to attribution and the social network.
void RecordPurchaseIapComplete(const std::string& productId, const std::string& context,
                               const std::string& transactionId);

}  // namespace AnalyticsManager
