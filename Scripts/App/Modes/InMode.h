#pragma once

#include <string>

#include "Scripts/App/Modes/MetaGameModeUtils.h"

// Shared by the rules of the modes.
namespace MetaGameModeUtils {

inline constexpr MetaGameMode Progression = MetaGameMode::DEFAULT | MetaGameMode::PROGRESS;
inline constexpr MetaGameMode Ladders = MetaGameMode::LADDER | MetaGameMode::TLL;

inline bool IsIn(MetaGameMode modes) { return HasAny(CurrentMode(), modes); }
/// The ladder in whose scene the player is. Empty elsewhere.
std::string CurrentLadderId();

}  // namespace MetaGameModeUtils
