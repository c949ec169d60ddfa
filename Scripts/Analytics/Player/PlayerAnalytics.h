#pragma once

#include <string>

/// What the player's record reports.
namespace AnalyticsManager {

/// Ignores the reward of a finished chapter.
void RecordQuestComplete(const std::string& questId, const std::string& rewardItem,
                         const std::string& propName, int propId, int energyCost,
                         const std::string& chapterRewardBundleId);
void RecordFtueEvent(const std::string& eventName, const std::string& ftueName);
void RecordEquipItem(const std::string& itemName, int itemId);

}  // namespace AnalyticsManager
