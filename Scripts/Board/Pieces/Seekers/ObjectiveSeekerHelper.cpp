#include "Scripts/Board/Pieces/Seekers/ObjectiveSeekerHelper.h"

#include <algorithm>
#include <array>
#include <ranges>

#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Bonuses/BonusMatchUtils.h"
#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Objects/PieceInterfaces.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Effects/Manager/VFXManager.h"

namespace ObjectiveSeekerHelper {
namespace {

using BoardPieceUtilities::IsBonusPiece;

/// Seekers take all of one rank before any of the next.
enum Rank { Wanted, CreatesWanted, OtherBlocker, Plain, Bonus, RankCount };

bool IsWanted(const std::string& objective) {
  return BoardManager::Instance()->CurrentSession()->TotalTargets().CountOf(objective) > 0;
}

bool IsBlocker(const BoardPieceInfo& info) {
  return info.Type != BoardPieceType::Gem && !IsBonusPiece(info.Type);
}

bool CreatesOnlyUnwantedBlockers(const IBoardObjectCreator& creator) {
  return std::ranges::any_of(creator.CreatedObjectInfos(), IsBlocker) &&
         std::ranges::none_of(creator.CreatedObjectiveNames(), IsWanted);
}

bool TakesAHitNow(const IMultiLayerMatched& layered) {
  return layered.CanMatch() && (!layered.MatchedThisTurn() || layered.CanMultiMatchPerTurn());
}

Rank RankOf(const Board& board, BoardBaseObject& piece) {
  if (IsFirstPriorityForObjectiveSeeker(board, piece)) return Wanted;
  if (IsSecondPriorityForObjectiveSeeker(piece)) return CreatesWanted;
  if (IsBlocker(piece.Info)) return OtherBlocker;
  return IsBonusPiece(piece.Info.Type) ? Bonus : Plain;
}

/// Each request chooses after the one before it has hit, so two seekers do not share a piece.
Task<> LaunchWave(BoardManager& manager, int wave) {
  std::vector<ObjectiveSeekerInfo> requests = std::exchange(manager.ObjectiveSeekers, {});
  std::vector<Task<>> hits;
  for (const ObjectiveSeekerInfo& request : requests | std::views::reverse) {
    Slots targets = GetObjectiveSeekerTargets(*manager.CurrentBoard(), request.Count);
    if (targets.empty()) break;
    VFXManager::Durations flights = VFXManager::Instance()->LaunchObjectSeekerTrails(
        request.StartPosition, BonusMatchUtils::PositionsOf(targets), wave, request.Delay,
        request.SortingOrder);
    for (std::size_t i = 0; i < targets.size(); ++i) {
      float arrival = request.Delay + flights[i];
      targets[i]->LockSlot(arrival);
      hits.push_back(manager.BonusMatch(targets[i], arrival, false));
    }
  }
  return All(std::move(hits));
}

}  // namespace

bool ObjectiveSeekersExist(const BoardManager& manager) {
  return !manager.ObjectiveSeekers.empty();
}

Task<> CreateObjectiveSeekers(Ref<BoardManager> manager) {
  for (int wave = 0; ObjectiveSeekersExist(*manager); ++wave) co_await LaunchWave(*manager, wave);
}

Slots GetObjectiveSeekerTargets(const Board& board, int seekerCount) {
  std::array<Slots, RankCount> ranks;
  int eligible = 0;
  for (const Ref<Slot>& slot : GetAllMatchingPieceSlots(board)) {
    Ref<BoardBaseObject> piece = board.GetPiece(*slot);
    if (!piece || IsIgnoredPieceForObjectiveSeeker(*piece, slot->Info.Row, slot->Info.Column))
      continue;
    ranks[RankOf(board, *piece)].push_back(slot);
    ++eligible;
  }
  if (eligible < seekerCount)
    std::ranges::copy(board.GetAllVisibleSlots(), std::back_inserter(ranks.back()));

  Slots targets;
  for (Slots& rank : ranks) {
    while (!rank.empty() && std::ssize(targets) < seekerCount) {
      int count = static_cast<int>(rank.size());
      auto drawn = rank.begin() + RandomNumberManager::Instance().Range(0, count, true);
      targets.push_back(*drawn);
      rank.erase(drawn);
    }
  }
  return targets;
}

Slots GetAllMatchingPieceSlots(const Board& board) {
  Slots slots;
  for (const Ref<BoardBaseObject>& piece : board.GetAllPieces()) {
    if (piece->As<IMultiSlotMatched>())
      std::ranges::copy(piece->OccupiedSlots, std::back_inserter(slots));
    else if (Ref<Slot> anchor = board.GetSlot(piece->Info.Row, piece->Info.Column))
      slots.push_back(anchor);
  }
  return slots;
}

bool IsIgnoredPieceForObjectiveSeeker(BoardBaseObject& piece, int row, int column) {
  using enum BoardPieceType;
  if (piece.Info.Type == Collectible || piece.Info.Type == GemCollector) return true;
  auto* cells = piece.As<IMultiSlotMatched>();
  auto* layered = piece.As<IMultiLayerMatched>();
  auto* creator = piece.As<IBoardObjectCreator>();
  return (cells && !cells->CanMatchAtSlot(row, column)) || (layered && !TakesAHitNow(*layered)) ||
         (creator && CreatesOnlyUnwantedBlockers(*creator));
}

bool IsFirstPriorityForObjectiveSeeker(const Board& board, const BoardBaseObject& piece) {
  if (IsWanted(piece.GetObjectiveName()) || IsPieceUnderCollectibleObjective(board, piece))
    return true;
  auto behind = board.GetBehindBoardPiece(piece.Info.Row, piece.Info.Column);
  return piece.Info.Type == BoardPieceType::Gem && behind && IsWanted(behind->GetObjectiveName());
}

bool IsSecondPriorityForObjectiveSeeker(BoardBaseObject& piece) {
  auto* creator = piece.As<IBoardObjectCreator>();
  return creator && std::ranges::any_of(creator->CreatedObjectiveNames(), IsWanted);
}

bool IsPieceUnderCollectibleObjective(const Board& board, const BoardBaseObject& piece) {
  Ref<BoardBaseObject> above = board.GetPiece(piece, Side::Top);
  return above && above->Info.Type == BoardPieceType::Collectible &&
         IsWanted(above->GetObjectiveName());
}

}  // namespace ObjectiveSeekerHelper
