#pragma once

/// What the piggy bank reports.
namespace AnalyticsManager {

void RecordPiggyBankFilledEvent();
void RecordPiggyBankPurchasedEvent();

}  // namespace AnalyticsManager
