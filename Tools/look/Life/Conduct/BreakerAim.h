#pragma once

#include <optional>
#include <vector>

#include "Scripts/Board/Model/Directions.h"
#include "Tools/look/Life/Conduct/Handle.h"

/// A breaker that the player takes from the bar, and where it is used.
struct BreakerAim {
  /// The best use of a breaker that the player owns. None unless a level is all but won and its
  /// last moves have come. Call it when the board is at rest.
  static std::optional<BreakerAim> Find(const std::vector<Handle>& handles);

  Handle button;
  BoardCoordinates cell;
};
