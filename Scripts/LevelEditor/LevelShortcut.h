#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/BoosterType.h"

/// The quick way into one level, for those who make levels and pictures: starts the game and goes
/// past title and map. It costs no life.
struct LevelShortcut {
  /// Of a command line: "--level", "--seed" or "--boosters". False for any other.
  bool TakeOption(const std::string& option, const std::string& value);
  bool IsWanted() const { return !level.empty(); }
  /// In an engine without a scene. Throws for a file that is no level.
  void Take() const;
  /// Begins the level that is being played anew, with a level file or sketch standing in for it.
  static void Exchange(const std::string& path);

  std::string level;  ///< an id, or the path of a level file or sketch that stands in for level 1
  int seed = 1;       ///< of every attempt
  /// The player is given them: breakers wait in the bar, whatever the level allows; the others
  /// fly in.
  std::vector<BoosterType> boosters;
};
