#pragma once

#include <string>
#include <string_view>

/// The configurations of the map's props as items of the inventory and bundles of the catalogue.
namespace PropUtils {

std::string GetInventoryItemName(const std::string& propName, int configIdx);
std::string GetInventoryItemBundleName(const std::string& propName, int configIdx);
bool IsOwned(const std::string& propName, int configIdx);
/// 0 if the player has chosen none.
int GetEquippedConfig(const std::string& propName);
/// Whether the village shows this look: "R1_FOUNTAIN_2".
bool IsEquipped(const std::string& itemId);
/// The first owned of the looks 1 to `totalConfigs`, or 0.
int GetFirstOwnedConfig(const std::string& propName, int totalConfigs);
bool IsAnyConfigOwned(const std::string& propName, int totalConfigs);
/// Whether an item is a look of a decoration: "R1_FOUNTAIN_2".
bool IsItemProp(std::string_view itemId);

}  // namespace PropUtils
