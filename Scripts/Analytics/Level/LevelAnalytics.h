#pragma once

#include <string>
#include <vector>

class HeatMapProfile;
struct LevelEvent;

/// What a running level reports.
namespace AnalyticsManager {

void OnLevelEvent(const LevelEvent& event);
/// Forgets the running level.
void ClearLevelParams();
/// The player is offered more moves, with these pictures of what he would lose.
void OnShowOutOfMovesPopup(const std::string& popupType,
                           const std::vector<std::string>& imagesShown);
void RecordHeatMapEvent(const HeatMapProfile& profile);

}  // namespace AnalyticsManager
