#pragma once

#include <map>
#include <string>

#include "Engine/Core/Counted.h"
#include "Scripts/Board/Model/Level.h"
#include "Scripts/Board/Pieces/BoosterType.h"

/// One attempt at a level: its moves and what is left of its objectives.
class BoardSessionManager : public Counted {
 public:
  void Init(const SingleLevelProfile& level);

  int LevelId() const { return _levelId; }
  GameMode Mode() const { return _mode; }

  int Moves() const { return _moves; }
  /// Tells the display.
  void SetMoves(int moves);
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
  int GetCollectibleTargetCount() const;
  bool IsLevelSucceed() const { return _isLevelSucceed; }

  bool LevelEditingEnabled = false;
  bool TurnMade = false;  ///< a move was spent since the board last settled
  bool SpreaderRemovedLastTurn = false;
  int MaxAllowedCollectiblesOnBoard = 0, InitialCollectibleCount = 0;
  int CurrentOutOfMovesCount = 0, FreeContinuesUsed = 0;
  std::map<BoosterType, int> MidlevelBoosters;

 private:
  int _levelId = 0;
  GameMode _mode = GameMode::None;
  int _moves = 0, _movesMade = 0, _movesRemaining = 0;
  ObjectiveCounts _totalTargets;
  bool _isLevelSucceed = false;
};
