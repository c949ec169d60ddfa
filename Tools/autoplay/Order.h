#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Scripts/Board/Model/Directions.h"

/// What the command line asks for.
struct Order {
  static const char* const Usage;
  /// Throws `std::runtime_error`, saying what is wrong.
  explicit Order(const std::vector<std::string>& words);

  std::string file;
  std::optional<int> seed;
  int runs = 1;
  std::vector<BoardCoordinates> taps;
  bool automated = false, json = false;
};
