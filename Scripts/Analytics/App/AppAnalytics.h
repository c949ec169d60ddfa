#pragma once

#include <optional>
#include <string>

/// What the application reports of itself: its life, its settings, its device and its faults.
namespace AnalyticsManager {

void RecordDeviceStatsEvent();
void RecordErrorlogEvent(const std::string& errorMsg, const std::string& stackTrace);
void RecordToSEvent(const std::string& eventType, const std::string& playerCountryCode);

/// What the player has tried while offline, or how long that lasted. Empty members are left out.
struct OfflineDetails {
  std::string itemId, bundleId, productId, context;
  std::optional<bool> timeout, syncRequired;
  std::optional<float> offlineSessionTime;  ///< seconds
};
void RecordOfflineEvent(const OfflineDetails& details);

}  // namespace AnalyticsManager
