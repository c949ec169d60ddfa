#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/BoosterType.h"

/// Starts the game directly in one level, past title and map, for those who make levels and
/// pictures. It costs no life.
struct LevelShortcut {
  /// Takes "--level", "--seed" or "--boosters" from a command line. False for other options.
  bool TakeOption(const std::string& option, const std::string& value);
  bool IsWanted() const { return !level.empty(); }
  /// Needs an engine without a scene. Throws if the file is no level.
  void Take() const;
  /// Restarts the running level with the content of a level file or sketch.
  static void Exchange(const std::string& path);

  std::string level;  ///< an id, or the path of a level file or sketch to play as level 1
  int seed = 1;       ///< of every attempt
  /// Boosters that the player is given. Breakers are in the bar even if the level allows none; the
  /// others fly in.
  std::vector<BoosterType> boosters;
};
