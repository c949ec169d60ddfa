#include "Scripts/Analytics/TuningAnalytics.h"

#include "Engine/Core/Format.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Board/Model/Levels/DynamicTuningConfig.h"

namespace {

std::string Joined(const std::vector<float>& numbers) {
  std::string text;
  for (float number : numbers) text += (text.empty() ? "" : ", ") + ToText(number);
  return text;
}

/// The weights stand in the order of the colours of board pieces.
void AddColorWeights(ValueMap& parameters, const char* prefix, const std::vector<float>& weights) {
  constexpr const char* Colors[] = {"blue", "red", "yellow", "orange", "green", "purple"};
  for (std::size_t i = 0; i < std::min(std::size(Colors), weights.size()); ++i)
    parameters[std::string(prefix) + Colors[i]] = weights[i];
}

}  // namespace

void AnalyticsManager::RecordLevelStartColorWeights(const std::string& levelAttemptId,
                                                    const std::vector<float>& colorWeights) {
  ValueMap parameters{{"level_attempt_id", levelAttemptId}};
  AddColorWeights(parameters, "initial_color_weight_", colorWeights);
  RecordEvent(AnalyticsEventType::level_start_color_weight, std::move(parameters));
}

void AnalyticsManager::RecordDLTConfig(const DynamicTuningConfig& config) {
  std::string stages;
  for (const auto& [end, thresholds] : config.InterventionConfig)
    stages += Format("[{0}: {1}] ", end, Joined(thresholds));
  RecordEvent(AnalyticsEventType::dynamic_level_config_color_weight,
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
  ValueMap parameters{{"level_attempt_id", levelAttemptId},
                      {"intervention_level", interventionLevel},
                      {"moves_made", movesMade},
                      {"level_attempt_threshold", levelAttemptThreshold}};
  AddColorWeights(parameters, "current_color_weight_", colorWeights);
  parameters["progression_stage"] = progressionStage;
  RecordEvent(AnalyticsEventType::dynamic_level_weight_adjust, std::move(parameters));
}
