#pragma once

#include <string>

/// The way into the level editor, from the command line.
struct EditorShortcut {
  bool IsWanted() const { return !level.empty(); }
  /// In an engine without a scene. Throws std::runtime_error for a file that is no level.
  void Take() const;

  std::string level;  ///< an id, or the path of a level file
};
