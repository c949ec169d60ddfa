#include "Scripts/Analytics/Player/PlayerAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/App/AttributionAnalytics.h"
#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Map/Regions/RegionDataManager.h"

namespace AnalyticsManager {
namespace {

/// Which experiment has changed the data of the region where the player builds; empty for none.
std::string DataVariant() {
  const auto& regions = RegionDataManager::Instance();
  return regions.CurrentRegion() ? regions.GetExperimentSuffixForId(regions.CurrentRegion()->DataId)
                                 : "";
}

}  // namespace

void RecordQuestComplete(const std::string& questId, const std::string& rewardItem,
                         const std::string& propName, int propId, int energyCost,
                         const std::string&) {
  RecordEvent(quest_complete, {{"quest_id_str", questId},
                               {"reward_item", rewardItem},
                               {"prop_name", propName},
                               {"prop_id", propId},
                               {"energy_cost", energyCost},
                               {"data_variant", DataVariant()}});
  if (energyCost > 0) RecordConsumeItem(Constants::EnergyItemId, energyCost);
}

void RecordFtueEvent(const std::string& eventName, const std::string& ftueName) {
  RecordEvent(ftue_event, {{"ftue_event_name", eventName}, {"ftue_name", ftueName}});
  TrackAttributionTutorialEvent(ftueName);
}

void RecordEquipItem(const std::string& itemName, int itemId) {
  RecordEvent(equip_item, {{"prop_name", itemName}, {"prop_id", itemId}});
}

}  // namespace AnalyticsManager
