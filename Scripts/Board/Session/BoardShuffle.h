#pragma once

#include <optional>

#include "Scripts/Board/Model/UniqueList.h"

class Board;

/// Reorders the free plain and bonus pieces in the grid, by the level's stream, until there is a
/// move. Returns these pieces, which are still seen in their old cells. None if it gives up.
std::optional<Pieces> ShuffleUntilPlayable(Board& board);
