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

/// The visual delay of the cell at `index` of the list.
using CellDelay = std::function<float(const Slot& slot, int index)>;

CellDelay AllAt(float delay);
/// Each cell is `step` later than the one before it in the list.
CellDelay InSteps(float first, float step);
/// Each square ring around `center` is `step` later than the one inside it.
CellDelay InRings(BoardCoordinates center, float first, float step);
/// When a rocket that leaves `from` at `start` reaches the cell.
CellDelay AtRocketSpeed(const Vector3& from, float start);

struct CellHits {
  Slots slots;
  float lockDuration = 0;
  CellDelay delay = AllAt(0);
  bool matchedByBooster = false;
  /// Hits do not wait for what earlier ones have set off.
  bool together = false;
  /// Called for each cell just before it is hit.
  std::function<void(const Slot&)> beforeHit;
};

/// Locks all cells, then hits them in order. Ends when all that they set off is resolved.
Task<> HitCells(CellHits hits);

/// Hits the neighbours of pieces that are cleared for their colour, as a group would. `neighbors`
/// are collected before the pieces leave the grid.
Task<> HitNeighbors(Ref<Board> board, Slots neighbors, BoardPieceColor color, float visualDelay,
                    float lockDuration);

/// A blast around several cells that hits each cell once.
Task<> MultiSlotBombMatch(Ref<Board> board, const Slots& originSlots, int radius, float matchDelay,
                          float lockDuration);

std::vector<Vector3> PositionsOf(const Slots& slots);

}  // namespace BonusMatchUtils
