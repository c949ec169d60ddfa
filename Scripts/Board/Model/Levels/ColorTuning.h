#pragma once

#include <functional>

#include "Scripts/Board/Model/Levels/DynamicTuningConfig.h"
#include "Scripts/Board/Model/Levels/Level.h"

/// The rules of tuning a level during play. While the player is behind the level's curve, the
/// rarest colour that is no objective falls less often for some moves, so that groups grow larger.
class ColorTuning {
 public:
  static constexpr int NoIntervention = -1;

  /// How the level stands after a move.
  struct Progress {
    int movesLeft = 0;
    ObjectiveCounts objectivesLeft;
    bool hasPlusMovesBlocker = false;  ///< the curve says nothing of such a level
    bool hasColorWheel = false;        ///< it needs all colours
  };
  /// An intervention has begun or ended.
  struct Change {
    int interventionLevel = NoIntervention;
    int stage = 0;
    std::vector<float> colorWeights;  ///< those now in force
  };

  ColorTuning(DynamicTuningConfig config, LevelCurve curve, std::vector<float> colorWeights,
              std::function<void(const Change&)> onChange);

  void OnMovesMade(const Progress& progress);
  /// Extra moves begin without help.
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
