#pragma once

/// The program as the designers' tool for levels.
class LevelEditorManager {
 public:
  static inline bool IsEditMode = false;
};
