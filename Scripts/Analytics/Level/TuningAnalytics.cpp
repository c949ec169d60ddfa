#include "Scripts/Analytics/Level/TuningAnalytics.h"

#include "Engine/Core/Format.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Board/Model/Levels/DynamicTuningConfig.h"

namespace {

/// By `BoardPieceColor`.
constexpr const char* Colors[] = {"blue", "red", "yellow", "orange", "green", "purple"};

void AddColorWeights(EventParams& params, const char* prefix, const std::vector<float>& weights) {
  for (std::size_t i = 0; i < std::min(std::size(Colors), weights.size()); ++i)
    params[std::string(prefix) + Colors[i]] = weights[i];
}

std::string Joined(const std::vector<float>& numbers) {
  std::string text;
  for (float number : numbers) text += (text.empty() ? "" : ", ") + ToText(number);
  return text;
}

}  // namespace

void AnalyticsManager::RecordLevelStartColorWeights(const std::string& levelAttemptId,
                                                    const std::vector<float>& colorWeights) {
  EventParams params{{"level_attempt_id", levelAttemptId}};
  AddColorWeights(params, "initial_color_weight_", colorWeights);
  RecordEvent(level_start_color_weight, std::move(params));
}

void AnalyticsManager::RecordDLTConfig(const DynamicTuningConfig& config) {
  std::string stages;
  for (const auto& [end, thresholds] : config.InterventionConfig)
    stages += Format("[{0}: {1}] ", end, Joined(thresholds));
  RecordEvent(dynamic_level_config_color_weight,
              {{"max_level_id", config.MaxLevelId},
               {"first_attempt_intervene", TrueOrFalse(config.FirstAttemptIntervene)},
               {"cooldown", config.Cooldown},
               {"reduced_cooldown", config.ReducedCooldown},
               {"reduced_cooldown_at_moves_left", config.ReducedCooldownAtMovesLeft},
               {"intervention_color_weights_level", Joined(config.InterventionColorWeightsLevel)},
               {"intervention_config", stages}});
}

void AnalyticsManager::RecordDLTColorWeightsAdjustment(const std::string& levelAttemptId,
                                                       int interventionLevel, int movesMade,
                                                       int levelAttemptThreshold,
                                                       const std::vector<float>& colorWeights,
                                                       int progressionStage) {
  EventParams params{{"level_attempt_id", levelAttemptId},
                     {"intervention_level", interventionLevel},
                     {"moves_made", movesMade},
                     {"level_attempt_threshold", levelAttemptThreshold}};
  AddColorWeights(params, "current_color_weight_", colorWeights);
  params.Set({{"progression_stage", progressionStage}});
  RecordEvent(dynamic_level_weight_adjust, std::move(params));
}
