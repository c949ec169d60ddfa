// Events about the connection and the terms of the game.

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Root/GameManager.h"

void AnalyticsManager::RecordOfflineEvent(const OfflineDetails& details) {
  ValueMap params{{"gs_available", !GameManager::IsGameOffline()}};
  for (const auto& [name, text] : {std::pair{"try_purchase_item", details.itemId},
                                   {"try_purchase_bundle", details.bundleId},
                                   {"try_purchase_product", details.productId},
                                   {"context", details.context}}) {
    if (!text.empty()) params[name] = text;
  }
  if (details.timeout) params["gs_timeout"] = *details.timeout;
  if (details.syncRequired) params["gs_sync_required"] = *details.syncRequired;
  if (details.offlineSessionTime) params["gs_offline_time"] = *details.offlineSessionTime;
  RecordEvent(AnalyticsEventType::offline_event, std::move(params));
}

void AnalyticsManager::RecordNoticeEvent(const std::string& key, bool enabled) {
  RecordEvent(AnalyticsEventType::notice_event,
              {{"notice_key", key}, {"notice_enabled", enabled ? "True" : "False"}});
}

void AnalyticsManager::RecordAccountDeletionEvent(const std::string& guiClass,
                                                  const std::string& interaction) {
  RecordEvent(AnalyticsEventType::gui_interaction,
              {{"gui_type", "popup"}, {"gui_class", guiClass}, {"interaction", interaction}});
}

void AnalyticsManager::RecordToSEvent(const std::string& eventType,
                                      const std::string& playerCountryCode) {
  RecordEvent(AnalyticsEventType::tos_event,
              {{"tos_event_type", eventType}, {"tos_player_country_code", playerCountryCode}});
}
