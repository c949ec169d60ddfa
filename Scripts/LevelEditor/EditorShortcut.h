#pragma once

#include <string>

/// Opens the level editor from the command line.
struct EditorShortcut {
  bool IsWanted() const { return !level.empty(); }
  /// Needs an engine without a scene. Throws std::runtime_error if the file is no level.
  void Take() const;

  std::string level;  ///< an id, or the path of a level file
};
