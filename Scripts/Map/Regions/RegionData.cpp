#include "Scripts/Map/Regions/RegionData.h"

#include <algorithm>

#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"

bool RegionData::IsComplete() const {
  bool isPassed = PlayerPersistenceManager::Exists() &&
                  PlayerPersistenceManager::Instance()->HighestCompletedRegionId() >= DataId;
  return isPassed || QuestManager::IsRegionEndofZoneQuestCompleted(*this);
}

std::string RegionData::GetUIContentName() const {
  if (!PlayerPersistenceManager::Exists()) return UIContent;
  const auto& variants = PlayerPersistenceManager::Instance()->PlayerData().RegionContentVariant;
  if (!variants || !variants->contains(DataId)) return UIContent;
  std::size_t ending = std::min(UIContent.find('.'), UIContent.size());
  return UIContent.substr(0, ending) + "_" + variants->at(DataId) + UIContent.substr(ending);
}
