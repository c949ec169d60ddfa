#pragma once

#include <cstdint>
#include <string>

/// What analytics knows of the player, beside the single events.
namespace UserPropertiesManager {

/// Done before each event that is sent.
void UpdateUserProperties();
void SetUserProperty(const std::string& field, const std::string& value);
/// In seconds since 1970.
void SetNewInstallUserProperties(std::int64_t epochInstallTime);

}  // namespace UserPropertiesManager
