#pragma once

#include <functional>

#include "Scripts/Board/Model/Levels/DynamicTuningConfig.h"
#include "Scripts/Board/Model/Levels/Level.h"

/// Tunes a level during play. If the player is behind the level's curve, the rarest colour that is
/// no objective falls less often for some moves, so that groups grow larger.
class ColorTuning {
 public:
  static constexpr int NoIntervention = -1;

  /// The state of the level after a move.
  struct Progress {
    int movesLeft = 0;
    ObjectiveCounts objectivesLeft;
    bool hasPlusMovesBlocker = false;  ///< the curve does not hold for such a level
    bool hasColorWheel = false;        ///< it needs all colours
  };
  /// The start or the end of an intervention.
  struct Change {
    int interventionLevel = NoIntervention;
    int stage = 0;
    std::vector<float> colorWeights;  ///< the ones now in use
  };

  ColorTuning(DynamicTuningConfig config, LevelCurve curve, std::vector<float> colorWeights,
              std::function<void(const Change&)> onChange);

  void OnMovesMade(const Progress& progress);
  /// Ends a running intervention, then checks the progress.
  void OnMovesAdded(const Progress& progress);

 private:
  bool HasCooledDown(int movesLeft) const;
  int InterventionLevel(float rate, float ratio) const;
  void Intervene(int level, int stage, const ObjectiveCounts& objectivesLeft);
  void EndIntervention(int stage);

  DynamicTuningConfig _config;
  LevelCurve _idealLevelCurve;
  std::vector<float> _originalColorWeights;
  std::function<void(const Change&)> _onChange;
  bool _isIntervening = false;
  int _movesSinceIntervention = 0;
  bool _plusMoveBlockerLevel = false;
};
