#include "Scripts/Analytics/Store/PiggyBankAnalytics.h"

#include <cmath>

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/Store/PiggyBank/PiggyBankUtils.h"

namespace AnalyticsManager {

namespace {

void RecordPiggyBank(const char* eventType) {
  EventParams params{{"event_type", eventType}};
  if (const auto& config = PiggyBankUtils::GetPiggyBankConfig()) {
    int coins = PiggyBankUtils::GetPiggyBankRequiredCoins();
    params.Set({{"bundle_id", config->bundleId},
                {"unlocked_level_id", config->unlockLevelId},
                {"duration_hours", std::lrint(TimeSpan{config->duration}.TotalHours())},
                {"coin_multiplier", config->coinMultiplier},
                {"required_coins", coins > 0 ? std::optional<Value>(coins) : std::nullopt}});
  }
  RecordEvent(piggy_bank_event, std::move(params));
}

}  // namespace

void RecordPiggyBankFilledEvent() { RecordPiggyBank("bank_filled"); }
void RecordPiggyBankPurchasedEvent() { RecordPiggyBank("bank_purchased"); }

}  // namespace AnalyticsManager
