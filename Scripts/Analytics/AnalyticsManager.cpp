#include "Scripts/Analytics/AnalyticsManager.h"

#include "Scripts/Analytics/BackendLimits.h"
#include "Scripts/App/Core/Utilities/StringExtensions.h"

namespace {

std::string Cut(const std::string& text) {
  return StringExtensions::Truncate(text, BackendLimits::EventParameterValueLength);
}

}  // namespace

void AnalyticsManager::RecordDeviceStatsEvent() {
  RecordEvent(AnalyticsEventType::device_stats, {}, false, true);
}

void AnalyticsManager::RecordErrorlogEvent(const std::string& error,
                                           const std::string& stackTrace) {
  RecordEvent(AnalyticsEventType::error_log,
              {{"error", Cut(error)}, {"stack_trace", Cut(stackTrace)}});
}

void AnalyticsManager::RecordSessionFrameRate(double frameRate) {
  RecordEvent(AnalyticsEventType::framerate_session, {{"session_framerate", frameRate}});
}

void AnalyticsManager::RecordMapFrameRate(double average, double lowest) {
  RecordEvent(AnalyticsEventType::framerate_map_scene,
              {{"average_framerate", average}, {"lowest_framerate", lowest}});
}

void AnalyticsManager::RecordPoolingManagerInitTime(double time) {
  RecordEvent(AnalyticsEventType::initialization_pooling_manager, {{"init_time_sec", time}});
}

void AnalyticsManager::RecordGameBoardInitTime(double time) {
  RecordEvent(AnalyticsEventType::initialization_game_board, {{"init_time_sec", time}});
}

void AnalyticsManager::RecordCommandTimeout(const std::string& commandType,
                                            std::int64_t timeoutMs) {
  RecordEvent(AnalyticsEventType::command_timeout,
              {{"command_type", commandType}, {"timeout_ms", timeoutMs}}, false, false);
}

void AnalyticsManager::RecordPopupInitTime(const std::string& key, double time, double frameRate,
                                           int instantiationCount) {
  RecordEvent(AnalyticsEventType::initialization_popup,
              {{"popup_key", key},
               {"popup_init_time", time},
               {"popup_init_framerate", frameRate},
               {"popup_instantiation_count", instantiationCount}});
}

void AnalyticsManager::RecordPopupFrameRate(const std::string& key, double frameRate,
                                            double duration) {
  RecordEvent(AnalyticsEventType::framerate_popup,
              {{"popup_key", key}, {"popup_framerate", frameRate}, {"popup_duration", duration}});
}
