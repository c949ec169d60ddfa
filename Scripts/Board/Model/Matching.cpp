#include "Scripts/Board/Model/Matching.h"

#include <algorithm>
#include <cstdlib>

#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Objects/PieceInterfaces.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Colors/GemCollectorHandler.h"
#include "Scripts/Board/Pieces/Dyes/ColorConverterHelper.h"
#include "Scripts/Board/Pieces/Movers/MovableClimberHelper.h"
#include "Scripts/Board/Pieces/Seekers/ObjectiveSeekerHelper.h"
#include "Scripts/Board/Session/BoardManager.h"

namespace BoardStates {
namespace {

using namespace BoardPieceUtilities;

MatchEvent::Type EventTypeOf(const MatchInfo& match) {
  if (!match.CreatedBonus) return MatchEvent::Type::Match3;
  switch (match.CreatedBonus->BonusType) {
    case BoardPieceType::HMatchFour:
    case BoardPieceType::VMatchFour:
      return MatchEvent::Type::Match4;
    case BoardPieceType::MatchL:
      return MatchEvent::Type::MatchL;
    case BoardPieceType::MatchFive:
      return MatchEvent::Type::Match5;
    case BoardPieceType::MatchSix:
      return MatchEvent::Type::Match6;
    default:
      return MatchEvent::Type::Destroy;
  }
}

/// Raises one event for each group, not for each piece.
void RaiseTotalMatchEvents(const MatchesInfo& matches) {
  for (const auto& piece : matches.MatchedPieces) piece->RaiseMatchEvent(false);
  for (const MatchRef& match : matches.AllMatchesInfo) {
    if (!match->IsComboMatch && !match->IsSpecialMatch)
      Events::Raise(MatchEvent{.EventType = EventTypeOf(*match)});
  }
}

bool Touch(const ObjectInfo& a, const ObjectInfo& b) {
  return std::abs(a.Row - b.Row) + std::abs(a.Column - b.Column) == 1;
}

}  // namespace

Task<> Matching::Begin() {
  const QVStateBase& previous = *_machine->PreviousState();
  if (typeid(previous) == typeid(Matchable) || typeid(previous) == typeid(Boosting))
    _hasFailed = false;
  try {
    co_await BeginMatching();
  } catch (const std::exception& error) {
    // Play goes on after one failure. A second one before the next tap ends the level, or it would
    // repeat forever.
    if (std::exchange(_hasFailed, true)) throw;
    DebugLog::LogError(error.what());
  }
  _machine->SetNextState<Unstable>();
}

Task<> Matching::End() {
  _context->CurrentBooster = nullptr;
  _context->CurrentBoosterSelectedPiece = nullptr;
  _context->CurrentMatches.reset();
  _context->CollectedPieces.clear();
  return DoneTask();
}

Task<> Matching::BeginMatching() {
  Ref<Board> board = _context->CurrentBoard();
  int unfilledSlotsCount = board->GetEmptySlotsCount();
  _isBaseMatch = true;

  if (_context->CurrentMatches) {
    co_await HandleMatches(*_context->CurrentMatches);
    co_await DelayedMatches();
  } else if (!_context->CollectedPieces.empty()) {
    co_await CollectCollectibles(_context->CollectedPieces);
  } else if (ColorConverterHelper::ConvertersCanConvert(*_context)) {
    co_await ColorConverterHelper::ActivateConverters(_context);
  }

  co_await board->UpdateBoard(unfilledSlotsCount);
  co_await Until([this] { return CanGoToPostTurnPhase(); });
  _context->UpdatePieceSymbolsAndHints(true);
}

Task<> Matching::HandleMatches(MatchesInfo matches) {
  RaiseTotalMatchEvents(matches);
  for (const MatchRef& match : matches.AllMatchesInfo) co_await HandleMatch(match);
  for (const auto& neighbor : matches.AdjacentPieces) {
    if (!IsAffectedByAdjcentMatch(neighbor->Info.Type)) continue;
    for (const MatchRef& match : matches.AffectedMatchList[neighbor])
      co_await HitNeighbor(neighbor, match);
  }
}

Task<> Matching::HandleMatch(MatchRef match) {
  if (match->IsComboMatch) _context->HandleBonusComboMatch(*match);
  if (match->CreatedBonus) {
    AudioManager::TryPlaySound(AudioIdentifier::BONUS_CREATED);
    _isBaseMatch = false;
    co_await _context->CreateBonus(*match->CreatedBonus, match->AllMatchedPieces);
    co_return;
  }

  if (match->IsComboMatch || match->IsSpecialMatch) _isBaseMatch = false;
  for (const auto& piece : match->AllMatchedPieces) {
    if (_isBaseMatch) {
      _context->CurrentBoard()
          ->GetSlot(piece->Info.Row, piece->Info.Column)
          ->LockSlot(Constants::Match3SlotLockDuration);
    }
    co_await piece->Matched(false, 0, match->IsBoosterMatch);
  }
  if (_isBaseMatch) AudioManager::TryPlaySound(AudioIdentifier::BASE_MATCH);
}

// One hit for each pair of touching cells. The neighbour decides how many count.
Task<> Matching::HitNeighbor(Ref<BoardBaseObject> neighbor, MatchRef match) {
  if (IsAffectedByColorAdjcentMatch(neighbor->Info.Type)) {
    co_await neighbor->Matched(match->Origin()->Info.Color, 0);
    co_return;
  }
  for (const auto& piece : match->AllMatchedPieces) {
    for (const auto& slot : Slots(neighbor->OccupiedSlots)) {
      if (Touch(slot->Info, piece->Info))
        co_await neighbor->Matched(slot->Info.Row, slot->Info.Column, 0, false, true);
    }
  }
}

Task<> Matching::DelayedMatches() {
  Ref<GemCollectorHandler> gemCollectors = _context->GemCollectorHandler();
  while (ObjectiveSeekerHelper::ObjectiveSeekersExist(*_context) ||
         gemCollectors->FullGemCollectorExists()) {
    co_await ObjectiveSeekerHelper::CreateObjectiveSeekers(_context);
    co_await gemCollectors->MatchGemCollectors();
  }
  co_await _context->CreatePendingPieces();
}

// Colossal collectibles have a turn of their own, and leave one after another.
Task<> Matching::CollectCollectibles(Pieces collected) {
  auto isColossal = [](const auto& piece) { return IsColossalCollectible(piece->Info); };
  bool hasColossal = std::ranges::any_of(collected, isColossal);
  if (hasColossal) std::erase_if(collected, std::not_fn(isColossal));

  std::map<BoardPieceSubType, int> counts;
  for (const auto& piece : collected) {
    auto* collectible = piece->As<ICollectible>();
    if (!collectible) continue;
    Task<> leaving = collectible->Collected(++counts[piece->Info.SubType()], std::ssize(collected));
    if (hasColossal) co_await leaving;
  }
  if (hasColossal) co_await DelayedMatches();
}

// After a plain group the player may tap again while pieces still fall.
bool Matching::CanGoToPostTurnPhase() const {
  Ref<Board> board = _context->CurrentBoard();
  bool isSimple = _isBaseMatch && board->GetFanBlockers().empty() &&
                  !MovableClimberHelper::ClimbersCanClimb(*_context) &&
                  !ColorConverterHelper::ConvertersCanConvert(*_context);
  return isSimple || !board->CheckAnyPieceMoving();
}

}  // namespace BoardStates
