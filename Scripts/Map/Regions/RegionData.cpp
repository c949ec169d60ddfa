#include "Scripts/Map/Regions/RegionData.h"

#include <algorithm>

#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"

bool RegionData::IsComplete() const {
  bool isPassed =
      PlayerPersistenceManager::Exists() && ThePlayer().HighestCompletedRegionId() >= DataId;
  return isPassed || QuestManager::IsRegionEndofZoneQuestCompleted(*this);
}

std::string RegionData::GetUIContentName() const {
  if (!PlayerPersistenceManager::Exists()) return UIContent;
  const auto& variants = PlayerRecord().RegionContentVariant;
  if (!variants || !variants->contains(DataId)) return UIContent;
  std::size_t ending = std::min(UIContent.find('.'), UIContent.size());
  return UIContent.substr(0, ending) + "_" + variants->at(DataId) + UIContent.substr(ending);
}
