#pragma once

#include <string>
#include <vector>

class HeatMapProfile;

/// What a running level reports: a group of records at its start, one for each move, and its end.
namespace AnalyticsManager {

void ListenToLevels();
/// Forgets the running level, but for its attempt's id.
void ClearLevelParams();

/// The player is offered more moves, with these pictures of what he would lose.
void OnShowOutOfMovesPopup(const std::string& popupType,
                           const std::vector<std::string>& imagesShown);
void RecordHeatMapEvent(const HeatMapProfile& profile);

}  // namespace AnalyticsManager
