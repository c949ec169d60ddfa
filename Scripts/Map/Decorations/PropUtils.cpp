#include "Scripts/Map/Decorations/PropUtils.h"

#include <algorithm>

#include "Scripts/App/Core/Utilities/StringExtensions.h"
#include "Scripts/Data/Record/ThePlayer.h"

namespace PropUtils {

std::string GetInventoryItemName(const std::string& propName, int configIdx) {
  return Format("{0}_{1}", StringExtensions::ToUpper(propName), configIdx);
}

std::string GetInventoryItemBundleName(const std::string& propName, int configIdx) {
  return GetInventoryItemName(propName, configIdx) + "_BUNDLE";
}

bool IsOwned(const std::string& propName, int configIdx) {
  std::string itemId = GetInventoryItemName(propName, configIdx);
  return ThePlayer().GetItemBalance(itemId) > 0;
}

int GetEquippedConfig(const std::string& propName) {
  const auto& equipped = PlayerRecord().equippedItems;
  return equipped.contains(propName) ? equipped.at(propName) : 0;
}

bool IsEquipped(const std::string& itemId) {
  return std::ranges::any_of(PlayerRecord().equippedItems, [&](const auto& equipped) {
    return GetInventoryItemName(equipped.first, equipped.second) == itemId;
  });
}

int GetFirstOwnedConfig(const std::string& propName, int totalConfigs) {
  for (int i = 1; i <= totalConfigs; ++i) {
    if (IsOwned(propName, i)) return i;
  }
  return 0;
}

bool IsAnyConfigOwned(const std::string& propName, int totalConfigs) {
  return GetFirstOwnedConfig(propName, totalConfigs) > 0;
}

bool IsItemProp(std::string_view itemId) {
  std::size_t end = itemId.find_first_not_of("0123456789", 1);
  return itemId.starts_with('R') && end != itemId.npos && end > 1 && itemId[end] == '_';
}

}  // namespace PropUtils
