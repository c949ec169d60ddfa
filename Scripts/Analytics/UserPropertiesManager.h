#pragma once

#include <cstdint>
#include <string>

struct LevelEvent;

/// What analytics knows of the player, beside the single events.
namespace UserPropertiesManager {

/// After the live events' managers are made: they hear of a level's end before it is counted, and
/// so can tell a first attempt.
void Initialize();
/// Counts the attempts at the current level, whether or not anything is collected: levels are tuned
/// by them.
void OnLevelEvent(const LevelEvent& levelEvent);

/// Done before each event that is sent.
void UpdateUserProperties();
void SetUserProperty(const std::string& field, const std::string& value);
/// In seconds since 1970.
void SetNewInstallUserProperties(std::int64_t epochInstallTime);

}  // namespace UserPropertiesManager
