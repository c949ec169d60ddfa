#pragma once

#include <vector>

#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/App/Core/Events.h"

/// A test play has been left for the editor.
struct LevelEditorBoardUnloadEvent : GameEvent {};

/// The program as the designers' tool for levels.
class LevelEditorManager {
 public:
  static inline bool IsEditMode = false;
  static inline float BoardTimeScale = 1;
  /// Otherwise the display counts what is collected at once.
  static inline bool ShowObjectiveTweens = true;

  /// Those that the designer has chosen for a test play.
  static inline std::vector<BoosterType> PrelevelBoosters;
  static std::vector<BoosterType> GetPrelevelAndHotStreakBoosters() { return PrelevelBoosters; }
};
