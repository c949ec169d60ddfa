#pragma once

#include <span>
#include <string_view>

#include "Scripts/Board/Model/Levels/Level.h"

/// One button of the objectives panel: makes all of a kind that lies on the board a goal.
struct PieceCount {
  std::string_view name;         ///< of the button and of its text
  std::string_view objectiveId;  ///< for which the pieces count
  int (*on)(const BoardProfile& board);

  static std::span<const PieceCount> All();
};
