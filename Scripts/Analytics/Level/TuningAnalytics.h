#pragma once

#include <string>
#include <vector>

struct DynamicTuningConfig;

/// Which colours fall in a level, and how tuning changes that during play.
namespace AnalyticsManager {

/// The weights are those of the first board.
void RecordLevelStartColorWeights(const std::string& levelAttemptId,
                                  const std::vector<float>& colorWeights);
void RecordDLTConfig(const DynamicTuningConfig& config);
/// Called when an intervention has begun or, with the level -1, ended.
void RecordDLTColorWeightsAdjustment(const std::string& levelAttemptId, int interventionLevel,
                                     int movesMade, int levelAttemptThreshold,
                                     const std::vector<float>& colorWeights, int progressionStage);

}  // namespace AnalyticsManager
