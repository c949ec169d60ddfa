#include "Scripts/Analytics/PlayerAnalytics.h"

#include "Engine/Core/Log.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Social/MailManager.h"

namespace AnalyticsManager {
namespace {

using enum AnalyticsEventType;

void ReportItems(AnalyticsEventType type, const ItemAmounts& items) {
  for (const auto& [itemId, amount] : items)
    RecordEvent(type, {{"item_name", itemId}, {"item_value", amount}});
}

void Attribute(const char* event, int tier) {
  Log::Message(Format("[Attribution] {0} {1}", event, tier));
}

}  // namespace

void RecordPurchaseBundle(const std::string& bundleId, int bonusCurrencyReward,
                          const std::string& source) {
  const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(bundleId);
  if (!bundle) return DebugLog::LogError("StoreItem not found: " + bundleId);
  if (bonusCurrencyReward > 0)
    ReportItems(item_received, {{Constants::HardCurrencyId, bonusCurrencyReward}});
  RecordPurchaseBundle(bundleId, source, bundle->Cost, bundle->Reward);
}

void RecordPurchaseBundle(const std::string& name, const std::string& source,
                          const ItemAmounts& cost, const ItemAmounts& reward) {
  ReportItems(item_received, reward);
  ReportItems(item_spent, cost);
  RecordEvent(transaction, {{"bundle_name", name}, {"source", source}});
}

void RecordConsumeItem(const std::string& itemId, int quantity) {
  ReportItems(item_spent, {{itemId, quantity}});
}

void RecordMaxSpendUpdateEvent(bool updatedFromIap, int oldMaxSpend) {
  RecordEvent(max_spend_update,
              {{"updated_from_iap", updatedFromIap}, {"old_max_spend", oldMaxSpend}});
}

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

void RecordLivesPopupEvent(const std::string& buttonClicked, const std::string& buttonShow) {
  RecordEvent(lives_popup,
              {{"level_attempt_id", CurrentLevelAttemptId()},
               {"total_inbox_lives", GameManager::Instance()->MailManager().GetInboxLivesCount()},
               {"button_clicked", buttonClicked},
               {"button_show", buttonShow}});
}

void TrackAttributionD0CoinSpendEvent(int index) { Attribute("first-day coin spend", index); }
void TrackAttributionBoosterUsageEvent(int tier) { Attribute("booster use", tier); }
void TrackAttributionExtraMovesEvent(int tier) { Attribute("extra moves", tier); }
void TrackAttributionStoreOpen() { Attribute("store opened", 1); }

}  // namespace AnalyticsManager
