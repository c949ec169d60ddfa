#pragma once

#include <optional>

#include "Scripts/Board/Model/Levels/Level.h"

/// Where a collectible goes once everything that can be cleared is out of its way.
namespace CollectibleWays {

/// A climber rises. Others fall: through portals, past a missing cell into one that no spawner
/// fills, and along the row of a fan.
bool EndsInCollector(const BoardProfile& board, const BoardPieceInfo& collectible);
/// The first portal, sponge or invisible cell below a tall figure, which cannot pass it.
std::optional<BoardCoordinates> GapBelow(const BoardProfile& board, const BoardPieceInfo& figure);

}  // namespace CollectibleWays
