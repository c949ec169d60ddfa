#pragma once

#include <cstdint>
#include <string>

/// What the interface reports besides its single elements.
namespace AnalyticsManager {

void RecordNoticeEvent(const std::string& key, bool enabled);
void RecordAccountDeletionEvent(const std::string& guiClass, const std::string& interaction);
void RecordCommandTimeout(const std::string& commandType, std::int64_t timeoutMs);

}  // namespace AnalyticsManager
