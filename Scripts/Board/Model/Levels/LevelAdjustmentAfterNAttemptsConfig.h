#pragma once

#include "Engine/Data/Fields.h"

/// How a level is made easier after many failed attempts.
struct LevelAdjustmentAfterNAttemptsConfig {
  int LevelAttemptThreshold = 0;
  int MoveAdjustment = 0;               ///< moves to add
  int AdjustmentTriggerDelayInSec = 0;  ///< since the threshold was reached

  RECORD(LevelAttemptThreshold, MoveAdjustment, AdjustmentTriggerDelayInSec)
};
