#pragma once

#include <string>

/// The configurations of the map's props as items of the inventory and bundles of the catalogue.
namespace PropUtils {

std::string GetInventoryItemName(const std::string& propName, int configIdx);
std::string GetInventoryItemBundleName(const std::string& propName, int configIdx);
bool IsOwned(const std::string& propName, int configIdx);
/// 0 when the player has chosen none.
int GetEquippedConfig(const std::string& propName);

}  // namespace PropUtils
