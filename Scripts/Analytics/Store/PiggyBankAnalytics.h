#pragma once

namespace AnalyticsManager {

void RecordPiggyBankFilledEvent();
void RecordPiggyBankPurchasedEvent();

}  // namespace AnalyticsManager
