#include "Scripts/Board/Model/Levels/ColorTuning.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Scripts/Board/Model/PieceUtils.h"

namespace {

constexpr int StageOfExtraMoves = 3;

/// The index of the rarest colour that falls and is not an objective.
std::optional<int> ColorToThinOut(const std::vector<float>& weights,
                                  const ObjectiveCounts& objectivesLeft) {
  using namespace BoardPieceUtilities;
  std::optional<int> rarest;
  for (int i = 0; i < std::ssize(weights); ++i) {
    if (weights[i] == 0 || objectivesLeft.CountOf(GetRegularPieceID(ColorAtIndex(i))) != 0)
      continue;
    if (!rarest || weights[i] < weights[*rarest]) rarest = i;
  }
  return rarest;
}

}  // namespace

ColorTuning::ColorTuning(DynamicTuningConfig config, LevelCurve curve,
                         std::vector<float> colorWeights,
                         std::function<void(const Change&)> onChange)
    : _config(std::move(config)),
      _idealLevelCurve(std::move(curve)),
      _originalColorWeights(std::move(colorWeights)),
      _onChange(std::move(onChange)) {}

void ColorTuning::OnMovesMade(const Progress& progress) {
  auto ideal = _idealLevelCurve.find(ToText(progress.movesLeft));
  if (ideal == _idealLevelCurve.end()) return;
  float rate =
      1 - static_cast<float>(progress.movesLeft) / static_cast<float>(_idealLevelCurve.size());
  const auto& stages = _config.InterventionConfig;
  int stage = 1 + static_cast<int>(std::distance(stages.begin(), stages.lower_bound(rate)));

  _plusMoveBlockerLevel |= progress.hasPlusMovesBlocker;
  if (_plusMoveBlockerLevel) return EndIntervention(stage);
  if (progress.hasColorWheel) return;
  if (_isIntervening) {
    ++_movesSinceIntervention;
    if (!HasCooledDown(progress.movesLeft)) return;
    EndIntervention(stage);
  }

  auto left = static_cast<float>(progress.objectivesLeft.Total());
  if (rate <= 0 || left <= ideal->second) return;
  int level = InterventionLevel(rate, ideal->second / left);
  if (level != NoIntervention) Intervene(level, stage, progress.objectivesLeft);
}

void ColorTuning::OnMovesAdded(const Progress& progress) {
  EndIntervention(StageOfExtraMoves);
  OnMovesMade(progress);
}

bool ColorTuning::HasCooledDown(int movesLeft) const {
  bool isNearTheEnd = movesLeft <= _config.ReducedCooldownAtMovesLeft;
  return _movesSinceIntervention >= _config.Cooldown ||
         (isNearTheEnd && _movesSinceIntervention >= _config.ReducedCooldown);
}

int ColorTuning::InterventionLevel(float rate, float ratio) const {
  auto stage = _config.InterventionConfig.lower_bound(rate);
  if (stage == _config.InterventionConfig.end()) return NoIntervention;
  const std::vector<float>& thresholds = stage->second;
  // Skips intervention levels that have no weight in the configuration.
  auto levels = std::min(std::ssize(thresholds), std::ssize(_config.InterventionColorWeightsLevel));
  for (int level = 0; level < levels; ++level) {
    if (thresholds[level] > ratio) return level;
  }
  return NoIntervention;
}

void ColorTuning::Intervene(int level, int stage, const ObjectiveCounts& objectivesLeft) {
  std::optional<int> color = ColorToThinOut(_originalColorWeights, objectivesLeft);
  if (!color) return;
  std::vector<float> weights = _originalColorWeights;
  weights[*color] = std::max(weights[*color] - _config.InterventionColorWeightsLevel[level], 0.f);
  bool leavesAnyColor = CumulativeColorProb(weights).has_value();
  if (!leavesAnyColor) return;
  _isIntervening = true;
  _movesSinceIntervention = 0;
  _onChange({level, stage, std::move(weights)});
}

void ColorTuning::EndIntervention(int stage) {
  if (!_isIntervening) return;
  _isIntervening = false;
  _onChange({NoIntervention, stage, _originalColorWeights});
}
