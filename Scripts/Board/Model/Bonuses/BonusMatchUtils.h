#pragma once

#include <functional>

#include "Engine/Math/Vector.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Model/PieceKinds.h"
#include "Scripts/Board/Model/UniqueList.h"

class Board;

/// How bonuses, boosters and bursting blockers hit many cells:
///   co_await HitCells({.slots = line, .lockDuration = 1, .delay = InSteps(0.5f, 0.04f)});
namespace BonusMatchUtils {

/// The visual delay of a cell, which is at `index` in its list.
using CellDelay = std::function<float(const Slot& slot, int index)>;

CellDelay AllAt(float delay);
/// Each cell `step` later than the one before it in the list.
CellDelay InSteps(float first, float step);
/// Each square ring around `center` is `step` later than the one inside it.
CellDelay InRings(BoardCoordinates center, float first, float step);
/// As a rocket that leaves `from` at `start` reaches them.
CellDelay AtRocketSpeed(const Vector3& from, float start);

struct CellHits {
  Slots slots;
  float lockDuration = 0;
  CellDelay delay = AllAt(0);
  bool matchedByBooster = false;
  /// No hit waits for what the one before it has set off.
  bool together = false;
  /// Told of each cell just before it is hit.
  std::function<void(const Slot&)> beforeHit;
};

/// Locks all the cells, then hits them in their order; ends when all that they set off is resolved.
Task<> HitCells(CellHits hits);

/// Hits what stands next to pieces that are cleared for their colour, as a group of it would.
/// `neighbors` are taken before the pieces leave the grid.
Task<> HitNeighbors(Ref<Board> board, Slots neighbors, BoardPieceColor color, float visualDelay,
                    float lockDuration);

/// One blast around several cells; every cell of it is hit once.
Task<> MultiSlotBombMatch(Ref<Board> board, const Slots& originSlots, int radius, float matchDelay,
                          float lockDuration);

std::vector<Vector3> PositionsOf(const Slots& slots);

}  // namespace BonusMatchUtils
