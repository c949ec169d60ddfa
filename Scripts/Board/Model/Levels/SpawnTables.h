#pragma once

#include <array>
#include <optional>
#include <span>
#include <vector>

#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"

// Tables for new pieces: weights and percentages in a level, running totals in play.

/// Entry i is the chance of one of the first i + 1 regular colours, from `Blue` on.
using ColorProb = std::array<float, 6>;

/// None if no colour has a weight. Missing weights count as 0.
std::optional<ColorProb> CumulativeColorProb(std::span<const float> weights);
ColorProb FlatColorProb();

/// A special piece that spawners deliver now and then.
struct PresetSpawn {
  BoardPieceInfo Key;
  float Value = 0;  ///< its chance: percent in a level, a running total up to 1 in play

  RECORD(Named(Key, "Key").Always(), Named(Value, "Value").Always())
};
using SpawnTable = std::vector<PresetSpawn>;

/// Converts percentages to running totals, the rarest piece first.
SpawnTable CumulativeSpawnProb(SpawnTable percentages);
