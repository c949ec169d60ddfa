#pragma once

#include <array>
#include <vector>

#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Model/PieceKinds.h"

class Board;
class BoardBaseObject;
class ObjectiveCounts;
struct BoardPieceInfo;
struct PieceLore;

/// What a hit on each cell of a resting board is worth for the open goals. The unit is about one
/// piece of a wanted colour.
class BoardAppraisal {
 public:
  struct Cell {
    BoardBaseObject* piece = nullptr;
    const PieceLore* lore = nullptr;
    int target = 0;     ///< shared by cells that together take only one hit per move
    float hit = 0;      ///< worth of a hit that the piece takes; without a piece, of a blast
    float vacated = 0;  ///< worth of removing the piece, for what is under it or must pass
    float stirred = 0;  ///< worth of clearing this piece, so that others reach a blocker
  };

  BoardAppraisal(const Board& board, const ObjectiveCounts& goals);

  static std::array<BoardCoordinates, 4> Beside(BoardCoordinates cell) {
    auto [row, column] = cell;
    return {{{row - 1, column}, {row + 1, column}, {row, column - 1}, {row, column + 1}}};
  }

  const int Rows, Columns;
  /// Null outside the board.
  const Cell* At(BoardCoordinates cell) const;
  /// The cells of the bonus pieces that can be tapped.
  const std::vector<BoardCoordinates>& Bonuses() const { return _bonuses; }
  float OfMaking(BoardPieceType bonus) const;

 private:
  Cell& CellAt(int row, int column) { return _cells[row * Columns + column]; }
  template <class Visit>
  void ForEachCell(Visit visit);
  template <class Visit>
  void ForEachBelow(const BoardBaseObject& piece, Visit visit);

  void NoteWrapper(int row, int column);
  void NoteJar(BoardBaseObject& jar);
  void NoteCollectible(const BoardBaseObject& collectible);
  void NoteClimber(const BoardBaseObject& climber);
  void AppraiseHit(int row, int column);
  void AppraiseBlocker(int row, int column);
  void NoteSurroundings(int row, int column);
  float OfClearing(const BoardPieceInfo& piece) const;
  float OfSpending(const BoardBaseObject& bonus) const;
  float OfCageHit(const Cell& cell) const;
  float OfBlockerHit(BoardBaseObject& piece, const PieceLore& lore, float vacated) const;
  float OfBrought(const BoardPieceInfo& holder) const;
  float OfOwning(BoardPieceType bonus) const;
  float OfGoalHit(std::string_view goal) const;

  const Board& _board;
  const ObjectiveCounts& _goals;
  /// Near the end, goals count for more than bonuses and room.
  const float _urgency;
  std::array<float, 6> _ofColor{};
  std::vector<Cell> _cells;
  std::vector<BoardCoordinates> _bonuses;
};
