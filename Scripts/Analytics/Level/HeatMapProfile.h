#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Engine/Data/Value.h"

class Board;
class BoardObject;
class ObjectiveCounts;

/// Where the blockers stand at the moment of a loss, for designers who ask what defeats players.
/// Each kind has a bit, in the order in which they are found, and each cell the bits of its kinds.
class HeatMapProfile {
 public:
  HeatMapProfile(const Board& board, const ObjectiveCounts& objectives);

  /// "piece_0": {"Name":"Wrapper","IsObjective":true,"Index":0}
  void AddBlockers(ValueMap& params) const;
  /// "row_0": [8000,0000,0001,0003]
  void AddHeatMap(ValueMap& params) const;

 private:
  struct Blocker {
    std::string Name;
    bool IsObjective = false;
  };

  void Mark(const BoardObject& object, int row, int column, const ObjectiveCounts& objectives);

  std::vector<Blocker> _blockers;
  std::vector<std::vector<std::uint16_t>> _heatMap;
};
