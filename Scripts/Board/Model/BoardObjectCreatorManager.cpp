#include "Scripts/Board/Model/BoardObjectCreatorManager.h"

#include <algorithm>

#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Model/Spawner.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"

namespace {

/// A piece that stays on its creator's cell hops instead of standing still.
constexpr float Hop = 0.1f;

template <class Test>
Slots Where(Slots slots, Test test) {
  std::erase_if(slots, [&](const Ref<Slot>& slot) { return !test(*slot); });
  return slots;
}

/// Returns all slots if none passes the test.
template <class Test>
Slots Preferably(const Slots& slots, Test test) {
  Slots preferred = Where(slots, test);
  return preferred.empty() ? slots : preferred;
}

Ref<Slot> AnyOf(const Slots& slots) { return RandomNumberManager::Instance().Pick(slots, true); }

}  // namespace

void BoardObjectCreatorManager::Candidates::Take(const Slots& taken) {
  for (const Ref<Slot>& slot : taken) {
    for (Slots* list : {&gems, &empty, &forCollectibles}) std::erase(*list, slot);
  }
}

Task<> BoardObjectCreatorManager::CreatePendingPieces() {
  std::vector<CreatedObjectInfo> requests = std::exchange(CreatedPieces, {});
  if (requests.empty()) return DoneTask();
  // Two-cell pieces choose first, while there are free pairs.
  std::ranges::stable_partition(requests, [](const CreatedObjectInfo& request) {
    return request.Info.Type == BoardPieceType::TwoSlotFragmentBlocker;
  });

  Candidates candidates = FindCandidates(requests);
  std::vector<Task<>> placements;
  for (const CreatedObjectInfo& request : requests) {
    const Vector3& origin = request.originPosition;
    if (request.CreateAtOrigin)
      placements.push_back(Place(request, request.Info, {origin.x, origin.y + Hop, 0}));
    for (int made = request.CreateAtOrigin; made < request.Count; ++made) {
      Ref<Slot> slot = ChooseSlot(candidates, request.Info);
      if (!slot) continue;
      BoardPieceInfo info = PlacedAt(request.Info, slot->Info.Row, slot->Info.Column);
      candidates.Take(_gameBoard->GetSlotsForPieceToOccupy(info));
      placements.push_back(Place(request, info, origin));
    }
  }
  return All(std::move(placements));
}

BoardObjectCreatorManager::Candidates BoardObjectCreatorManager::FindCandidates(
    const std::vector<CreatedObjectInfo>& requests) const {
  const Board& board = *_gameBoard;
  auto isFreeGem = [&](const Slot& slot) {
    return !board.GetPiece(slot)->IsDestroyed && !IsPending(board.GetPiece(slot));
  };
  auto isEmpty = [&](const Slot& slot) { return !board.GetPiece(slot) && !slot.IsBlocked; };
  auto holdsGemOrBonus = [&](const Slot& slot) { return Board::CanBeSpread(board.GetPiece(slot)); };

  Candidates candidates{Where(board.GetAllVisibleSlots(BoardPieceType::Gem), isFreeGem),
                        Where(board.GetAllVisibleSlots(), isEmpty),
                        Where(board.GetAllSpawnerSlots(), holdsGemOrBonus)};
  for (const CreatedObjectInfo& request : requests) {
    if (request.CreateAtOrigin) candidates.Take(board.GetSlotsForPieceToOccupy(request.Info));
  }
  return candidates;
}

bool BoardObjectCreatorManager::IsPending(const Ref<BoardBaseObject>& piece) const {
  return std::ranges::any_of(_manager->PendingMatches, [&](const MatchRef& match) {
    return match->AllMatchedPieces.Contains(piece);
  });
}

Ref<Slot> BoardObjectCreatorManager::ChooseSlot(const Candidates& candidates,
                                                const BoardPieceInfo& info) const {
  Ref<Slot> slot;
  if (info.Type == BoardPieceType::Collectible)
    slot = GetQualifiedSlot(candidates.forCollectibles, info);
  if (!slot) slot = GetQualifiedSlot(candidates.gems, info);
  return slot ? slot : GetQualifiedSlot(candidates.empty, info);
}

Ref<Slot> BoardObjectCreatorManager::GetQualifiedSlot(const Slots& slots,
                                                      const BoardPieceInfo& info) const {
  const Board& board = *_gameBoard;
  switch (info.Type) {
    case BoardPieceType::Gem:
      return AnyOf(Preferably(slots, [&](const Slot& slot) {
        Ref<BoardBaseObject> piece = board.GetPiece(slot);
        return piece && piece->Info.Type == BoardPieceType::Gem && piece->Info.Color != info.Color;
      }));
    case BoardPieceType::Collectible:
      return GetCollectibleQualifiedSlot(slots);
    case BoardPieceType::ChocolateBlocker:
    case BoardPieceType::OneByOneFragmentBlocker: {
      Ref<Slot> anywhere = AnyOf(slots);  // always drawn: later draws depend on it
      Ref<Slot> belowTop =
          AnyOf(Where(slots, [&](const Slot& slot) { return slot.Info.Row < board.RowCount - 1; }));
      return belowTop ? belowTop : anywhere;
    }
    case BoardPieceType::TwoSlotFragmentBlocker:
      return AnyOf(Where(slots, [&](const Slot& slot) {
        return std::ranges::count(slots, board.GetSlot(slot, info.PieceDirection)) > 0;
      }));
    default:
      return AnyOf(slots);
  }
}

Ref<Slot> BoardObjectCreatorManager::GetCollectibleQualifiedSlot(const Slots& slots) const {
  const Board& board = *_gameBoard;
  Slots choice = Preferably(slots, [&](const Slot& slot) {
    Ref<Spawner> spawner = board.GetSpawner(slot.Info.Row, slot.Info.Column);
    return spawner && spawner->IsCollectibleSpawner();
  });
  choice = Preferably(choice,
                      [&](const Slot& slot) { return Board::CanBeSpread(board.GetPiece(slot)); });
  return AnyOf(Preferably(choice, [&](const Slot& slot) {
    Ref<BoardBaseObject> piece = board.GetPiece(slot);
    return piece && piece->Info.Type == BoardPieceType::Gem;
  }));
}

Task<> BoardObjectCreatorManager::Place(CreatedObjectInfo request, BoardPieceInfo info,
                                        Vector3 from) {
  Task<> replacement = _manager->ReplacePiece({.newPieceInfo = info,
                                               .visualDelay = request.Delay,
                                               .withAnimation = !request.SkipAnimation,
                                               .animationStartPosition = from,
                                               .duration = request.MoveDuration,
                                               .onComplete = request.OnPlaced});
  if (BoardPieceUtilities::IsBonusPiece(info.Type))
    Events::Raise(LevelEvent::OfPlacedBonus(info.Type));
  return replacement;
}
