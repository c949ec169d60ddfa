#include "Scripts/Analytics/PiggyBankAnalytics.h"

#include <cmath>

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/Store/PiggyBank/PiggyBankUtils.h"

namespace AnalyticsManager {

namespace {

void RecordPiggyBank(const char* eventType) {
  ValueMap params{{"event_type", eventType}};
  if (const auto& config = PiggyBankUtils::GetPiggyBankConfig()) {
    params["bundle_id"] = config->bundleId;
    params["unlocked_level_id"] = config->unlockLevelId;
    params["duration_hours"] = std::lrint(TimeSpan{config->duration}.TotalHours());
    params["coin_multiplier"] = config->coinMultiplier;
    if (int coins = PiggyBankUtils::GetPiggyBankRequiredCoins()) params["required_coins"] = coins;
  }
  RecordEvent(AnalyticsEventType::piggy_bank_event, std::move(params));
}

}  // namespace

void RecordPiggyBankFilledEvent() { RecordPiggyBank("bank_filled"); }
void RecordPiggyBankPurchasedEvent() { RecordPiggyBank("bank_purchased"); }

}  // namespace AnalyticsManager
