#pragma once

#include <vector>

#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Model/MatchInfo.h"

class BoardAppraisal;

/// Adds up what a move would hit, with the bonuses that it sets off. What falls afterwards is not
/// foreseen.
class MoveForecast {
 public:
  explicit MoveForecast(const BoardAppraisal& board);

  float OfGroup(const BoardMoveData& move);
  /// A bonus that is tapped, with those that touch it.
  float OfBonuses(const MatchInfo& match);
  /// What a bonus that is not made yet would hit from that cell.
  float OfLaterBlast(const BonusInfo& bonus, BoardCoordinates place);
  /// One of the player's breakers, aimed at that cell.
  float OfBreaker(BoosterType kind, BoardCoordinates cell);

 private:
  void Begin();
  /// False if the piece there was already hit in this move.
  bool Count(BoardCoordinates cell);
  void HitFromBeside(BoardCoordinates cell, BoardPieceColor color);
  void Clear(BoardCoordinates cell, BoardPieceColor color);
  void Blast(BoardCoordinates cell);
  void BlastRow(int row);
  void BlastColumn(int column);
  void BlastDiagonals(BoardCoordinates center);
  void BlastAround(BoardCoordinates center, int steps);
  void Fire(BoardPieceType bonus, BoardPieceColor color, BoardCoordinates cell);
  void FireCombo(const MatchInfo& match);
  std::vector<BoardCoordinates> CellsOf(BoardPieceColor color) const;

  const BoardAppraisal& _board;
  std::vector<bool> _isHit;  // by target
  float _sum = 0;
};
