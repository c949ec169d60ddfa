#pragma once

#include <map>
#include <vector>

#include "Engine/Data/Fields.h"

/// How a level helps players who fall behind. Intervention level 0 helps most.
struct DynamicTuningConfig {
  int MaxLevelId = 0;                  ///< later levels are not tuned
  bool FirstAttemptIntervene = false;  ///< otherwise from the second attempt on
  int Cooldown = 0;                    ///< moves that an intervention lasts
  int ReducedCooldown = 0;             ///< the cooldown near the end of the level
  int ReducedCooldownAtMovesLeft = 0;
  std::vector<float> InterventionColorWeightsLevel;  ///< weight taken away, by intervention level
  /// By the share of the moves at which a stage ends: for each intervention level, the progress
  /// below which it is used.
  std::map<float, std::vector<float>> InterventionConfig;

  RECORD(MaxLevelId, FirstAttemptIntervene, Cooldown, ReducedCooldown, ReducedCooldownAtMovesLeft,
         InterventionColorWeightsLevel, InterventionConfig)
};
