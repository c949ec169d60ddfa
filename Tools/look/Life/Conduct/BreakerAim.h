#pragma once

#include <optional>
#include <vector>

#include "Scripts/Board/Model/Directions.h"
#include "Tools/look/Life/Conduct/Handle.h"

/// Which breaker the player takes, and where it is used.
struct BreakerAim {
  /// The best use of an own breaker, for a board at rest. None unless a level is all but won and
  /// its last moves have come.
  static std::optional<BreakerAim> Find(const std::vector<Handle>& handles);

  Handle button;
  BoardCoordinates cell;
};
