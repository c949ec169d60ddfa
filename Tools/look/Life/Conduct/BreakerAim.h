#pragma once

#include <optional>
#include <vector>

#include "Scripts/Board/Model/Directions.h"
#include "Tools/look/Life/Conduct/Handle.h"

/// What the player does with a breaker: which he takes from the bar, and where he uses it.
struct BreakerAim {
  /// When a level is all but won and its last moves have come, the one of his that brings most of
  /// what is still missing. For a board at rest.
  static std::optional<BreakerAim> Find(const std::vector<Handle>& handles);

  Handle button;
  BoardCoordinates cell;
};
