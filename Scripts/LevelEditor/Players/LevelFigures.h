#pragma once

#include <optional>
#include <span>
#include <vector>

#include "Engine/Data/Fields.h"

/// How one play of a level went.
struct PlayRecord {
  int seed = 0;
  bool won = false;
  int movesLeft = 0;
  /// The fewest moves with which the play would have got as far; plus-moves blockers are counted
  /// in.
  int movesNeeded = 0;
  int shuffles = 0;
  int goalsAtStart = 0, goalsLeft = 0;  ///< the sum of their counts
  std::vector<int> goalsByMovesLeft;    ///< from 0 moves up to the level's

  bool EndedWithoutMove() const { return !won && movesLeft > 0; }
};

/// The results of one player's plays. Shares run from 0 to 1.
struct PlayerFigures {
  static PlayerFigures Of(std::span<const PlayRecord> plays);

  int plays = 0;
  float wins = 0;                  ///< a share
  float movesLeftAfterWin = 0;     ///< the mean
  float goalsLeftAfterLoss = 0;    ///< in the median loss, as a share of the level's goals
  float shuffles = 0;              ///< the mean
  int endedWithoutMove = 0;        ///< number of plays
  std::optional<int> winningSeed;  ///< of the win that left most moves
  /// The mean of open goals in won plays, by moves left from 0 on; empty if none was won.
  std::vector<float> curve;

  RECORD(plays, wins, movesLeftAfterWin, goalsLeftAfterLoss, shuffles, endedWithoutMove,
         winningSeed, curve)
};

/// All that measuring a level finds.
struct LevelFigures {
  int moves = 0;
  int goals = 0;  ///< the sum of their counts
  PlayerFigures careful, careless;
  /// The careful player's share of wins by moves, from 0 on; empty if it was not ordered.
  std::vector<float> winsByMoves;

  RECORD(moves, goals, careful, careless, winsByMoves)
};
