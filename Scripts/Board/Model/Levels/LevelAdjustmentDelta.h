#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Data/Fields.h"

struct SingleLevelProfile;

/// What remote settings add to a level or take from it. The level keeps its old values: one delta
/// may serve many levels.
struct LevelAdjustmentDelta {
  int Moves = 0;
  std::map<std::string, int> Goals;  ///< by objective id
  std::vector<float> ColorWeights;   ///< from `Blue` on

  void ApplyAdjustment(SingleLevelProfile& variant) const;
  /// Does nothing if the variant was not adjusted.
  static void ResetAdjustment(SingleLevelProfile& variant);
  std::string ToString() const;

  RECORD(Named(Moves, "Moves").Short("M").Always(), Named(Goals, "Goals").Always(),
         Named(ColorWeights, "ColorWeights").Short("CW").Always())
};
