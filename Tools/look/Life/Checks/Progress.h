#pragma once

#include <string>

/// How far a player has come. It only grows.
struct Progress {
  static Progress Now();

  /// Names what has gone back by more than `steps`. Empty if nothing has.
  std::string LossSince(const Progress& earlier, int steps) const;

  int levels = 0, quests = 0, layers = 0, looks = 0;
};
