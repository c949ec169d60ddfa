#pragma once

#include <cstdint>
#include <string>

struct Attribution;
struct LevelEvent;

/// What analytics knows of the player, beside the single events.
namespace UserPropertiesManager {

/// After the live events' managers are made: they hear of a level's end before it is counted, and
/// so can tell a first attempt.
void Initialize();
/// Counts the attempts at the current level, whether or not anything is collected: levels are tuned
/// by them.
void OnLevelEvent(const LevelEvent& levelEvent);

/// Done before each event that is sent, also early in start-up: what is not there yet is left out.
void UpdateUserProperties();
/// Only what has changed is sent; until the service is ready, it waits.
void SetUserProperty(const std::string& name, std::string value);
/// In seconds since 1970.
void SetNewInstallUserProperties(std::int64_t epochInstallTime);
/// Reads the campaign's name, as in "[Paid] Spring Push MAI (123)".
void SetAttributionProperties(const Attribution& attribution);

}  // namespace UserPropertiesManager
