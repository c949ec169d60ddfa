#pragma once

#include <string>

#include "Scripts/App/Modes/MetaGameModeUtils.h"

// What the rules of the modes share among themselves.
namespace MetaGameModeUtils {

inline constexpr MetaGameMode Progression = MetaGameMode::DEFAULT | MetaGameMode::PROGRESS;
inline constexpr MetaGameMode Ladders = MetaGameMode::LADDER | MetaGameMode::TLL;

inline bool IsIn(MetaGameMode modes) { return HasAny(CurrentMode(), modes); }
/// The event in whose scene the player is; empty without one.
std::string CurrentLadderId();

}  // namespace MetaGameModeUtils
