#include "Scripts/Analytics/App/PerformanceAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"

namespace AnalyticsManager {

void RecordSessionFrameRate(double framerate) {
  RecordEvent(framerate_session, {{"average_framerate", framerate}});
}

void RecordMapFrameRate(double framerate, double lowest) {
  RecordEvent(framerate_map_scene,
              {{"average_framerate", framerate}, {"lowest_framerate", lowest}});
}

void RecordBoardFrameRate(double framerate, double lowest) {
  RecordEvent(framerate_board_scene,
              {{"average_framerate", framerate}, {"lowest_framerate", lowest}});
}

void RecordPopupFrameRate(const std::string& key, double framerate, double duration) {
  RecordEvent(framerate_popup,
              {{"popup_key", key}, {"popup_framerate", framerate}, {"popup_duration", duration}});
}

void RecordPoolingManagerInitTime(double time) {
  RecordEvent(initialization_pooling_manager, {{"init_time_sec", time}});
}

void RecordGameBoardInitTime(double time) {
  RecordEvent(initialization_game_board, {{"init_time_sec", time}});
}

void RecordPopupInitTime(const std::string& key, double time, double framerate,
                         int instantiationCount) {
  RecordEvent(initialization_popup, {{"popup_key", key},
                                     {"popup_init_time", time},
                                     {"popup_init_framerate", framerate},
                                     {"popup_instantiation_count", instantiationCount}});
}

}  // namespace AnalyticsManager
