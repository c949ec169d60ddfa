#include "Scripts/Board/Session/BoardSessionManager.h"

#include <algorithm>
#include <cmath>

#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Model/Levels/DynamicTuningSystem.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"

namespace {

constexpr int MovesOfConcern = 3;

int Thirds(int moves, int thirds) { return static_cast<int>(std::lround(moves * thirds / 3.0)); }

Ref<BoardHUD> Display() {
  return BoardManager::Exists() ? BoardManager::Instance()->BoardHUD() : nullptr;
}

}  // namespace

BoardSessionManager::BoardSessionManager() = default;
BoardSessionManager::~BoardSessionManager() = default;

void BoardSessionManager::Init(const SingleLevelProfile& level) {
  Events::AddListener(this, &BoardSessionManager::OnCollect);
  SetMoves(level.Moves);
  _movesRemaining = _moves;
  _movesRemainingToSendUpdates = {Thirds(_moves, 1), Thirds(_moves, 2)};
  _levelId = level.LevelID;
  _mode = level.GameType;
  _totalTargets = level.GetTotalTargets();
  _isMixedGameMode = level.IsMixedGameMode();
  if (_mode == GameMode::Collection) {
    const LevelObjective& objectives = level.FirstBoard().BoardObjectives;
    MaxAllowedCollectiblesOnBoard = objectives.CollectibleMaxAllowedOnBoard;
    InitialCollectibleCount = objectives.CollectibleInitalCount;
  }
  if (level.DLTLevelCurve)
    _dltSystem = Make<DynamicTuningSystem>(*level.DLTLevelCurve, *this, level);
}

void BoardSessionManager::SetMoves(int moves) {
  _moves = moves;
  Events::Raise(BoardHUDUpdateEvent{.Moves = moves});
}

void BoardSessionManager::DecreaseMoves() {
  TurnMade |= _moves > 0;  // first, because the next calls raise events
  RefreshMoves();
  if (_moves < 1) return;
  SetMoves(_moves - 1);
  ++_movesMade;
  _movesRemaining = _moves;
  if (Ref<BoardHUD> display = Display(); display && _moves <= MovesOfConcern)
    display->StartJoyHUDState(BoardHUD::JoyState::Concern);
  if (_dltSystem && !LevelEditingEnabled) _dltSystem->OnMovesMade(_moves);
  ReportMove();
}

void BoardSessionManager::ReportMove() const {
  using enum LevelEvent::EventType;
  if (_moves == 0)
    return Events::Raise(
        LevelEvent{.Type = OutOfMoves, .LevelID = _levelId, .MovesMade = _movesMade});
  bool isMark = std::ranges::count(_movesRemainingToSendUpdates, _moves) > 0;
  Events::Raise(LevelEvent{.Type = isMark ? LevelUpdate : MoveMade,
                           .MovesRemaining = _movesRemaining,
                           .MovesMade = _movesMade,
                           .MetaGameMode = MetaGameModeUtils::CurrentMode()});
}

void BoardSessionManager::OnCollect(const CollectEvent& msg) {
  int* count = _totalTargets.Find(msg.Name);
  if (!count || *count <= 0) return;
  --*count;
  if (BoardManager::Exists()) BoardManager::Instance()->HandleObjectivesCollected(msg);
}

void BoardSessionManager::IncreaseObjectives(const std::string& objective) {
  int* count = _totalTargets.Find(objective);
  if (!count || *count < 0) return;
  ++*count;
  Events::Raise(BoardHUDUpdateEvent{
      .Event = BoardHUDUpdateEvent::UpdateEvent::INCREASE_TARGET_COUNT, .Name = objective});
}

bool BoardSessionManager::IsObjectiveMet(const std::string& objectID) const {
  return _totalTargets.Contains(objectID) && !IsObjective(objectID);
}

bool BoardSessionManager::IsColorAnObjective(BoardPieceColor color) const {
  return IsObjective(BoardPieceUtilities::GetRegularPieceID(color));
}

int BoardSessionManager::GetCollectibleTargetCount() const {
  return _totalTargets.CountOf(BoardPieceUtilities::COLLECTIBLE_OBJECTIVE_NAME) +
         _totalTargets.CountOf(BoardPieceUtilities::CLIMB_COLLECTIBLE_OBJECTIVE_NAME);
}

bool BoardSessionManager::IsLevelObjectivesMet() {
  if (_mode == GameMode::None) return false;
  if (_isLevelSucceed) return true;
  if (std::ranges::any_of(_totalTargets, [](const auto& target) { return target.second != 0; }))
    return false;
  _movesRemaining = _moves;
  Events::Raise(LevelEvent{.Type = LevelEvent::EventType::LevelComplete,
                           .LevelID = _levelId,
                           .MovesRemaining = _movesRemaining,
                           .MovesMade = _movesMade});
  _isLevelSucceed = true;
  return true;
}
