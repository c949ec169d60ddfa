#include "Scripts/Analytics/App/AppAnalytics.h"

#include "Engine/App/Device.h"
#include "Engine/App/Machine.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/BackendLimits.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/App/Root/GameManager.h"

namespace AnalyticsManager {
namespace {

std::string Cut(const std::string& text) {
  return StringExtensions::Truncate(text, BackendLimits::EventParameterValueLength);
}

}  // namespace

void RecordDeviceStatsEvent() {
  RecordEvent(device_stats,
              {{"device_model", Device::Model()},
               {"device_processor_type", Machine::ProcessorType()},
               {"device_memory_size", Machine::MemorySize()},
               {"device_gpu_name", Machine::DrawingUnit()},
               {"device_gpu_type", static_cast<int>(Machine::GetDrawingInterface())},
               {"device_gpu_memory_size", Machine::DrawingMemorySize()}},
              false);
}

void RecordErrorlogEvent(const std::string& errorMsg, const std::string& stackTrace) {
  RecordEvent(error_log, {{"error_str", Cut(errorMsg)}, {"stack_trace", Cut(stackTrace)}});
}

void RecordToSEvent(const std::string& eventType, const std::string& playerCountryCode) {
  RecordEvent(tos_event,
              {{"tos_event_type", eventType}, {"tos_player_country_code", playerCountryCode}});
}

void RecordOfflineEvent(const OfflineDetails& details) {
  RecordEvent(offline_event, {{"gs_available", !GameManager::IsGameOffline()},
                              {"try_purchase_item", UnlessEmpty(details.itemId)},
                              {"try_purchase_bundle", UnlessEmpty(details.bundleId)},
                              {"try_purchase_product", UnlessEmpty(details.productId)},
                              {"context", UnlessEmpty(details.context)},
                              {"gs_timeout", details.timeout},
                              {"gs_sync_required", details.syncRequired},
                              {"gs_offline_time", details.offlineSessionTime}});
}

}  // namespace AnalyticsManager
