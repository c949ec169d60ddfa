#pragma once

#include <array>
#include <map>
#include <string>

#include "Engine/Core/Counted.h"
#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/Board/Model/Levels/Level.h"

class DynamicTuningSystem;
struct CollectEvent;

/// One attempt at a level: its moves and what is left of its objectives.
class BoardSessionManager : public Counted {
 public:
  BoardSessionManager();
  ~BoardSessionManager() override;

  /// From now on, counts what is collected.
  void Init(const SingleLevelProfile& level);

  int LevelId() const { return _levelId; }
  GameMode Mode() const { return _mode; }

  int Moves() const { return _moves; }
  /// Also updates the display.
  void SetMoves(int moves);
  void RefreshMoves() { SetMoves(_moves); }
  void AddMovesWithoutHUDUpdates(int addedMoves) { _moves += addedMoves; }
  /// The display keeps its number.
  void ResetMoves() { _moves = 0; }
  /// Spends one move and reports it.
  void DecreaseMoves();
  int MovesMade() const { return _movesMade; }
  /// As of the last spent move or the win.
  int MovesRemaining() const { return _movesRemaining; }

  /// What is still to collect, in the level's own order.
  const ObjectiveCounts& TotalTargets() const { return _totalTargets; }
  bool IsObjective(const std::string& objectID) const {
    return _totalTargets.CountOf(objectID) != 0;
  }
  bool IsObjectiveMet(const std::string& objectID) const;
  bool IsColorAnObjective(BoardPieceColor color) const;
  int GetCollectibleTargetCount() const;
  bool IsMixedGameMode() const { return _isMixedGameMode; }
  /// Also reopens an objective that was met.
  void IncreaseObjectives(const std::string& objective);

  /// Whether the level is won. The first yes raises an event, and stays.
  bool IsLevelObjectivesMet();
  bool IsLevelConstraintsMet() const { return _moves == 0; }
  bool IsLevelSucceed() const { return _isLevelSucceed; }

  bool LevelEditingEnabled = false;
  bool TurnMade = false;  ///< a move was spent since the board last settled
  bool SpreaderRemovedLastTurn = false;
  int MaxAllowedCollectiblesOnBoard = 0, InitialCollectibleCount = 0;
  int CurrentOutOfMovesCount = 0, FreeContinuesUsed = 0;
  std::map<BoosterType, int> MidlevelBoosters;

 private:
  void OnCollect(const CollectEvent& msg);
  void ReportMove() const;

  int _levelId = 0;
  GameMode _mode = GameMode::None;
  int _moves = 0, _movesMade = 0, _movesRemaining = 0;
  ObjectiveCounts _totalTargets;
  bool _isLevelSucceed = false, _isMixedGameMode = false;
  std::array<int, 2> _movesRemainingToSendUpdates{};
  Owner<DynamicTuningSystem> _dltSystem;
};
