#pragma once

/// The program as the designers' tool for levels.
class LevelEditorManager {
 public:
  static inline bool IsEditMode = false;
  /// Whether collected pieces fly to the display in a test play.
  static inline bool ShowObjectiveTweens = false;
};
