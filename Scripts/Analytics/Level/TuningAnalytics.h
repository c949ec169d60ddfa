#pragma once

#include <string>
#include <vector>

struct DynamicTuningConfig;

/// Which colours a level deals, and how their tuning during play changes that.
namespace AnalyticsManager {

/// Of the first board.
void RecordLevelStartColorWeights(const std::string& levelAttemptId,
                                  const std::vector<float>& colorWeights);
void RecordDLTConfig(const DynamicTuningConfig& config);
/// An intervention has begun or, with the level -1, ended.
void RecordDLTColorWeightsAdjustment(const std::string& levelAttemptId, int interventionLevel,
                                     int movesMade, int levelAttemptThreshold,
                                     const std::vector<float>& colorWeights, int progressionStage);

}  // namespace AnalyticsManager
