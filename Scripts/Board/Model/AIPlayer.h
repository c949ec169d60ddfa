#pragma once

#include <optional>

#include "Engine/Core/Counted.h"
#include "Scripts/Board/Model/MatchInfo.h"
#include "Scripts/Board/Model/ObjectiveCounts.h"

class Board;
class BoardSessionManager;

/// Plays the running level for the test tools, each time with one of the best moves.
class AIPlayer : public Counted {
 public:
  /// Returns the player for the session's game mode.
  static Owner<AIPlayer> Create(const BoardSessionManager& mgr);

  /// None if the board has no move.
  virtual std::optional<BoardMoveData> GetNextMove();
  int Weigh(const BoardMoveData& move) const;

 protected:
  virtual bool ContainsCurrentObjective(const BoardMoveData& move, const ObjectiveCounts& targets,
                                        int& extraWeight) const;
  static const Board& GetBoard();
};
