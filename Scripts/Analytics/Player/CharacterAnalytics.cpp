#include "Scripts/Analytics/Player/CharacterAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/Social/TeamAnalytics.h"

void AnalyticsManager::RecordHamsterSelectEvent(const std::string& vanityId) {
  RecordInTeam(hamster_long_tap, {{"hamster_id", vanityId}});
}

void AnalyticsManager::RecordOutfitEquipEvent(const std::string& vanityId,
                                              const std::string& newOutfit,
                                              const std::string& previousOutfit) {
  RecordInTeam(
      hamster_outfit_change,
      {{"hamster_id", vanityId}, {"new_outfit", newOutfit}, {"previous_outfit", previousOutfit}});
}
