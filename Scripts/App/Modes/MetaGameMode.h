#pragma once

#include "Engine/Data/Enum.h"

/// What kind of play the player is in: any combination of these flags.
ENUM(MetaGameMode, DEFAULT = 1, PROGRESS = 2, BONUS = 4, LADDER = 8, LEAGUE = 16, HOT_STREAK = 32,
     UC = 64, UA = 128, TE = 256, SPL = 512, TLL = 1024, BP = 2048, GTE = 4096, FTT = 8192,
     ISL = 16384, CD = 32768)

constexpr MetaGameMode operator|(MetaGameMode a, MetaGameMode b) {
  return static_cast<MetaGameMode>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr MetaGameMode& operator|=(MetaGameMode& a, MetaGameMode b) { return a = a | b; }
/// Whether any of the `flags` is set.
constexpr bool HasAny(MetaGameMode mode, MetaGameMode flags) {
  return (static_cast<int>(mode) & static_cast<int>(flags)) != 0;
}
