#pragma once

#include <string>

/// How the player dresses the village's characters.
namespace AnalyticsManager {

void RecordHamsterSelectEvent(const std::string& vanityId);
void RecordOutfitEquipEvent(const std::string& vanityId, const std::string& newOutfit,
                            const std::string& previousOutfit);

}  // namespace AnalyticsManager
