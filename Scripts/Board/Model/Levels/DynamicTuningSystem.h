#pragma once

#include <optional>

#include "Engine/Core/Counted.h"
#include "Scripts/Board/Model/Levels/ColorTuning.h"

class BoardSessionManager;
struct SessionEvent;

/// Applies `ColorTuning` to the running level. Owned by the session of a level that has a curve.
class DynamicTuningSystem : public Counted {
 public:
  DynamicTuningSystem(const LevelCurve& curve, const BoardSessionManager& session,
                      const SingleLevelProfile& level);

  void OnMovesMade(int currentMovesLeft);

 private:
  void OnSessionEvent(const SessionEvent& event);
  ColorTuning::Progress ProgressAt(int movesLeft) const;
  void Apply(const ColorTuning::Change& change) const;

  const BoardSessionManager& _currentSession;
  std::optional<ColorTuning> _tuning;  ///< none without a configuration
  int _firstTunedAttempt = 0;
};
