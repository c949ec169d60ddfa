#pragma once

#include <cstdint>
#include <string>

struct Attribution;
struct LevelEvent;

/// What analytics knows of the player, besides single events.
namespace UserPropertiesManager {

/// Call it after the live events' managers are made: they must get a level's end before it is
/// counted, to recognise a first attempt.
void Initialize();
/// Counts the attempts at the current level, even if no analytics are collected, because levels are
/// tuned by them.
void OnLevelEvent(const LevelEvent& levelEvent);

/// Called before each event that is sent. Leaves out what is not loaded yet, early in start-up.
void UpdateUserProperties();
/// Sends the property if it has changed, once the service is ready.
void SetUserProperty(const std::string& name, std::string value);
/// In seconds since 1970.
void SetNewInstallUserProperties(std::int64_t epochInstallTime);
/// Reads the campaign's name, as in "[Paid] Spring Push MAI (123)".
void SetAttributionProperties(const Attribution& attribution);

}  // namespace UserPropertiesManager
