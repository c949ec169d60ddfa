#include "Scripts/Analytics/Interface/InterfaceAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

namespace AnalyticsManager {

void RecordNoticeEvent(const std::string& key, bool enabled) {
  RecordEvent(notice_event, {{"notice_key", key}, {"notice_enabled", TrueOrFalse(enabled)}});
}

void RecordAccountDeletionEvent(const std::string& guiClass, const std::string& interaction) {
  RecordEvent(gui_interaction,
              {{"gui_type", "popup"}, {"gui_class", guiClass}, {"interaction", interaction}}, false,
              false);
}

void RecordCommandTimeout(const std::string& commandType, std::int64_t timeoutMs) {
  RecordEvent(command_timeout, {{"command_type", commandType}, {"timeout_ms", timeoutMs}}, false,
              false);
}

}  // namespace AnalyticsManager
