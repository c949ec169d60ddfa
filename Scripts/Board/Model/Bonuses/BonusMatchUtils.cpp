#include "Scripts/Board/Model/Bonuses/BonusMatchUtils.h"

#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardManager.h"

namespace BonusMatchUtils {

using namespace BoardPieceUtilities;

CellDelay AllAt(float delay) { return InSteps(delay, 0); }

CellDelay InSteps(float first, float step) {
  return [=](const Slot&, int index) { return first + step * static_cast<float>(index); };
}

CellDelay InRings(BoardCoordinates center, float first, float step) {
  return [=](const Slot& slot, int) {
    int ring =
        std::max(std::abs(slot.Info.Row - center.row), std::abs(slot.Info.Column - center.column));
    return first + step * static_cast<float>(ring);
  };
}

CellDelay AtRocketSpeed(const Vector3& from, float start) {
  return [=](const Slot& slot, int) {
    // A rocket's nose is in the next cell when it starts.
    float way = std::max(Distance(from, slot.Object()->Position()) - 1, 0.f);
    return start + way / Constants::RocketMatchSpeed;
  };
}

Task<> HitCells(CellHits hits) {
  LockSlots(hits.slots, hits.lockDuration);
  Ref<BoardManager> manager = BoardManager::Instance();
  std::vector<Task<>> running;
  int index = 0;
  for (const Ref<Slot>& slot : hits.slots) {
    if (hits.beforeHit) hits.beforeHit(*slot);
    Task<> hit = manager->BonusMatch(slot, hits.delay(*slot, index++), hits.matchedByBooster);
    if (hits.together)
      running.push_back(hit);
    else
      co_await hit;
  }
  co_await All(std::move(running));
}

Task<> HitNeighbors(Ref<Board> board, Slots neighbors, BoardPieceColor color, float visualDelay,
                    float lockDuration) {
  for (const Ref<Slot>& slot : neighbors) {
    Ref<BoardBaseObject> piece = board->GetPiece(*slot);
    if (!piece || piece->IsDestroyed || !IsAffectedByAdjcentMatch(piece->Info.Type)) continue;
    LockSlots(piece->OccupiedSlots, lockDuration);
    if (IsAffectedByColorAdjcentMatch(piece->Info.Type))
      co_await piece->Matched(color, visualDelay);
    else
      co_await piece->Matched(slot->Info.Row, slot->Info.Column, visualDelay, false, true);
  }
}

Task<> MultiSlotBombMatch(Ref<Board> board, const Slots& originSlots, int radius, float matchDelay,
                          float lockDuration) {
  PieceList pieces;
  SlotList slots;
  for (const Ref<Slot>& origin : originSlots)
    board->GetAoE(origin->Info.Row, origin->Info.Column, radius, pieces, &slots);
  return HitCells({.slots = slots, .lockDuration = lockDuration, .delay = AllAt(matchDelay)});
}

std::vector<Vector3> PositionsOf(const Slots& slots) {
  std::vector<Vector3> positions;
  for (const Ref<Slot>& slot : slots) positions.push_back(slot->Object()->Position());
  return positions;
}

}  // namespace BonusMatchUtils
