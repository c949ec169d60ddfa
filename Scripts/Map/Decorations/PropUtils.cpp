#include "Scripts/Map/Decorations/PropUtils.h"

#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"

namespace PropUtils {

std::string GetInventoryItemName(const std::string& propName, int configIdx) {
  return Format("{0}_{1}", StringExtensions::ToUpper(propName), configIdx);
}

std::string GetInventoryItemBundleName(const std::string& propName, int configIdx) {
  return GetInventoryItemName(propName, configIdx) + "_BUNDLE";
}

bool IsOwned(const std::string& propName, int configIdx) {
  std::string itemId = GetInventoryItemName(propName, configIdx);
  return PlayerPersistenceManager::Instance()->GetItemBalance(itemId) > 0;
}

int GetEquippedConfig(const std::string& propName) {
  const auto& equipped = PlayerPersistenceManager::Instance()->PlayerData().equippedItems;
  return equipped.contains(propName) ? equipped.at(propName) : 0;
}

}  // namespace PropUtils
