// The records that a running level sends.

#include "Engine/Core/Reset.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/HeatMapProfile.h"
#include "Scripts/Board/Session/BoardEvents.h"

namespace {

int outOfMovesCount = 0;
const Reset resetLevelEvents(AnalyticsManager::ClearLevelParams);

}  // namespace

void AnalyticsManager::OnLevelEvent(const LevelEvent& event) {
  if (event.Type == LevelEvent::EventType::Start) ClearLevelParams();
  if (event.Type == LevelEvent::EventType::OutOfMoves) ++outOfMovesCount;
}

void AnalyticsManager::ClearLevelParams() { outOfMovesCount = 0; }

void AnalyticsManager::RecordLevelStartColorWeights(const std::string& levelAttemptId,
                                                    const std::vector<float>& colorWeights) {
  constexpr const char* Colors[] = {"blue", "red", "yellow", "orange", "green", "purple"};
  ValueMap params{{"level_attempt_id", levelAttemptId}};
  for (std::size_t i = 0; i < std::min(std::size(Colors), colorWeights.size()); ++i)
    params[std::string("initial_color_weight_") + Colors[i]] = colorWeights[i];
  RecordEvent(AnalyticsEventType::level_start_color_weight, std::move(params));
}

void AnalyticsManager::RecordBoardFrameRate(double average, double lowest) {
  RecordEvent(AnalyticsEventType::framerate_board_scene,
              {{"average_framerate", average}, {"lowest_framerate", lowest}});
}

void AnalyticsManager::RecordHeatMapEvent(const HeatMapProfile& profile) {
  ValueMap params;
  if (std::string attempt = CurrentLevelAttemptId(); !attempt.empty())
    params["level_attempt_id"] = attempt;
  if (outOfMovesCount > 0) params["out_of_moves"] = outOfMovesCount;
  profile.AddBlockers(params);
  profile.AddHeatMap(params);
  RecordEvent(AnalyticsEventType::heat_map, std::move(params), false, false);
}
