#include "Scripts/Analytics/Player/PlayerAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/App/Core/Constants.h"

namespace AnalyticsManager {

void RecordQuestComplete(const std::string& questId, const std::string& rewardItem,
                         const std::string& propName, int propId, int energyCost,
                         const std::string&) {
  RecordEvent(quest_complete, {{"quest_id_str", questId},
                               {"reward_item", rewardItem},
                               {"prop_name", propName},
                               {"prop_id", propId},
                               {"energy_cost", energyCost}});
  if (energyCost > 0) RecordConsumeItem(Constants::EnergyItemId, energyCost);
}

void RecordFtueEvent(const std::string& eventName, const std::string& ftueName) {
  RecordEvent(ftue_event, {{"ftue_event_name", eventName}, {"ftue_name", ftueName}});
}

void RecordEquipItem(const std::string& itemName, int itemId) {
  RecordEvent(equip_item, {{"prop_name", itemName}, {"prop_id", itemId}});
}

}  // namespace AnalyticsManager
