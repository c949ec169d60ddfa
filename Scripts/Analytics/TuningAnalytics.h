#pragma once

#include <string>
#include <vector>

struct DynamicTuningConfig;

/// What the tuning of colours during play reports.
namespace AnalyticsManager {

void RecordDLTConfig(const DynamicTuningConfig& config);
/// An intervention has begun or, with the level -1, ended.
void RecordDLTColorWeightsAdjustment(const std::string& levelAttemptId, int interventionLevel,
                                     int movesMade, int levelAttemptThreshold,
                                     const std::vector<float>& colorWeights, int progressionStage);

}  // namespace AnalyticsManager
