#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/Board/Model/Directions.h"
#include "Scripts/LevelEditor/Players/LevelMeasurer.h"

/// A tap on a cell, with a breaker or without.
struct OrderedTap {
  BoardCoordinates cell;
  BoosterType breaker = BoosterType::INVALID;
};

/// What the command line asks for.
struct Order {
  static const char* const Usage;
  /// Throws `std::runtime_error`, saying what is wrong.
  explicit Order(const std::vector<std::string>& words);

  std::string file;
  std::optional<PlayerKind> player;  ///< none for the game's automated player
  std::optional<LevelMeasurer::Order> measuring;
  bool hurry = false;
  std::optional<int> seed;
  int runs = 1;
  std::vector<OrderedTap> taps;
  std::vector<BoosterType> boosters;
  bool automated = false, json = false;
};
