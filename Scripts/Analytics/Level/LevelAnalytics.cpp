#include "Scripts/Analytics/Level/LevelAnalytics.h"

#include "Engine/Core/Format.h"
#include "Engine/Core/Reset.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/BackendLimits.h"
#include "Scripts/Analytics/Level/HeatMapProfile.h"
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

void AnalyticsManager::RecordHeatMapEvent(const HeatMapProfile& profile) {
  EventParams params{{"level_attempt_id", UnlessEmpty(LevelAttemptId())}};
  if (outOfMovesCount > 0) params["out_of_moves"] = outOfMovesCount;
  profile.AddBlockers(params);
  profile.AddHeatMap(params);
  RecordEvent(heat_map, params, false, false);
}

void AnalyticsManager::OnShowOutOfMovesPopup(const std::string& popupType,
                                             const std::vector<std::string>& imagesShown) {
  constexpr int MostParams = BackendLimits::EventParametersCount - BackendLimits::CommonParamsCount;
  EventParams params{{"level_attempt_id", LevelAttemptId()},
                     {"out_of_moves_popup_type", popupType}};
  for (std::size_t i = 0; i < imagesShown.size() && params.Size() < MostParams; ++i)
    params[Format("img_{0}", i)] = imagesShown[i];
  RecordEvent(out_of_moves_popup, std::move(params));
}
