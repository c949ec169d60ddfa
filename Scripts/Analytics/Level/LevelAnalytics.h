#pragma once

#include <string>
#include <vector>

class HeatMapProfile;

/// What a running level reports: a group of records at its start, one for each move, and its end.
namespace AnalyticsManager {

void ListenToLevels();
/// Forgets the running level, except the id of its attempt.
void ClearLevelParams();

/// Called when the player is offered more moves, with pictures of what would be lost.
void OnShowOutOfMovesPopup(const std::string& popupType,
                           const std::vector<std::string>& imagesShown);
void RecordHeatMapEvent(const HeatMapProfile& profile);

}  // namespace AnalyticsManager
