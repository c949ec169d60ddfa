/*
 * Rates a move by walking over the cells it would strike and summing what the appraisal says a hit
 * there is worth. Each public forecast starts a new tally with `Begin`; groups then go through
 * `Clear`, which also reaches the neighbours, and blasts through `Blast`, which sets off bonuses
 * in its path. Hits end in `Count`, which credits a target once per forecast. The tally is shared
 * state, so forecasts must run one after another, and the appraisal must outlive this object,
 * which holds just a reference.
 */
#include "Scripts/LevelEditor/Players/MoveForecast.h"

#include <algorithm>
#include <cstdlib>

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/LevelEditor/Players/BoardAppraisal.h"
#include "Scripts/LevelEditor/Players/PieceLore.h"

namespace {

constexpr int StepsOfBomb = 2, StepsOfTwoBombs = 4;

BoardCoordinates CellOfPiece(const BoardBaseObject& piece) {
  return {piece.Info.Row, piece.Info.Column};
}

bool TakesHit(const BoardAppraisal::Cell& cell, BoardPieceColor color) {
  return !cell.lore || cell.lore->Takes(*cell.piece, color);
}

}  // namespace

MoveForecast::MoveForecast(const BoardAppraisal& board) : _board(board) {}

float MoveForecast::OfGroup(const BoardMoveData& move) {
  Begin();
  BoardPieceColor color = move.MatchedPieces.front()->Info.Color;
  for (const auto& piece : move.MatchedPieces) {
    Clear(CellOfPiece(*piece), color);
    // `stirred` is added for each matched piece, outside the once-per-target rule.
    _sum += _board.At(CellOfPiece(*piece))->stirred;
  }
  return _sum;
}

float MoveForecast::OfBonuses(const MatchInfo& match) {
  Begin();
  // The combo comes first: it marks its pair as hit, so that the loop below does not fire the two
  // again on their own.
  if (match.ComboType != ComboMatchType::None) FireCombo(match);
  for (const auto& piece : match.AllMatchedPieces) Blast(CellOfPiece(*piece));
  return _sum;
}

float MoveForecast::OfLaterBlast(const BonusInfo& bonus, BoardCoordinates place) {
  Begin();
  if (bonus.BonusType != BoardPieceType::MatchFive) Fire(bonus.BonusType, bonus.BonusColor, place);
  // Hits that litter the board can make the sum negative; such a blast is rated 0, as is
  // `MatchFive`.
  return std::max(_sum, 0.f);
}

float MoveForecast::OfBreaker(BoosterType kind, BoardCoordinates cell) {
  Begin();
  if (kind == BoosterType::SINGLE_BREAKER) Blast(cell);
  if (kind == BoosterType::ROW_BREAKER) BlastRow(cell.row);
  if (kind == BoosterType::COLUMN_BREAKER) BlastColumn(cell.column);
  if (kind == BoosterType::X_BREAKER) BlastDiagonals(cell);
  if (kind == BoosterType::COLOR_BREAKER)
    Fire(BoardPieceType::MatchFive, _board.At(cell)->piece->Info.Color, cell);
  return _sum;
}

void MoveForecast::Begin() {
  _isHit.assign(_board.Rows * _board.Columns, false);
  _sum = 0;
}

bool MoveForecast::Count(BoardCoordinates place) {
  const BoardAppraisal::Cell& cell = *_board.At(place);
  // Of several cells with the same target, the first one hit adds its worth; the others add
  // nothing and make `Blast` stop.
  if (_isHit[cell.target]) return false;
  _isHit[cell.target] = true;
  _sum += cell.hit;
  return true;
}

void MoveForecast::Clear(BoardCoordinates cell, BoardPieceColor color) {
  Count(cell);
  for (BoardCoordinates neighbor : BoardAppraisal::Beside(cell)) HitFromBeside(neighbor, color);
}

void MoveForecast::HitFromBeside(BoardCoordinates place, BoardPieceColor color) {
  const BoardAppraisal::Cell* cell = _board.At(place);
  if (!cell || !cell->lore || cell->lore->Has(PieceLore::BlastOnly)) return;
  BoardPieceType kind = cell->lore->kind;
  if (!BoardPieceUtilities::IsAffectedByAdjcentMatch(kind)) return;
  if (cell->piece->IsCaged && BoardPieceUtilities::IsAffectedByColorAdjcentMatch(kind)) return;
  if (TakesHit(*cell, color)) Count(place);
}

void MoveForecast::Blast(BoardCoordinates place) {
  const BoardAppraisal::Cell* cell = _board.At(place);
  // Marking the cell before firing ends the recursion: two rockets in each other's way both go off
  // once, and the blast that comes back to the first stops here.
  if (!cell || !TakesHit(*cell, BoardPieceColor::NoColor) || !Count(place)) return;
  if (cell->piece) Fire(cell->piece->Info.Type, cell->piece->Info.SecondaryColor, place);
}

void MoveForecast::BlastRow(int row) {
  for (int column = 0; column < _board.Columns; ++column) Blast({row, column});
}

void MoveForecast::BlastColumn(int column) {
  for (int row = 0; row < _board.Rows; ++row) Blast({row, column});
}

void MoveForecast::BlastDiagonals(BoardCoordinates center) {
  for (int column = 0; column < _board.Columns; ++column) {
    // From centre (3, 4), column 6 lies 2 aside and gives rows 5 and 1; rows off the board drop
    // out in `Blast`.
    int aside = column - center.column;
    Blast({center.row + aside, column});
    Blast({center.row - aside, column});
  }
}

void MoveForecast::BlastAround(BoardCoordinates center, int steps) {
  for (int up = -steps; up <= steps; ++up) {
    // The shape is a diamond: with 2 steps the rows are 1, 3, 5, 3 and 1 cells wide, 13 in all.
    int aside = steps - std::abs(up);
    for (int right = -aside; right <= aside; ++right)
      Blast({center.row + up, center.column + right});
  }
}

void MoveForecast::Fire(BoardPieceType bonus, BoardPieceColor color, BoardCoordinates cell) {
  if (bonus == BoardPieceType::HMatchFour) BlastRow(cell.row);
  if (bonus == BoardPieceType::VMatchFour) BlastColumn(cell.column);
  if (bonus == BoardPieceType::MatchL) BlastAround(cell, StepsOfBomb);
  if (bonus != BoardPieceType::MatchFive) return;
  // The coloured pieces go like a matched group, so their neighbours feel that colour and not a
  // blast.
  for (BoardCoordinates colored : CellsOf(color)) Clear(colored, color);
}

void MoveForecast::FireCombo(const MatchInfo& match) {
  const Pieces& pair = match.BonusComboOrigins;
  // The two are counted but not fired, for the combo takes the place of their own blasts.
  for (const auto& piece : pair) Count(CellOfPiece(*piece));
  BoardCoordinates center = CellOfPiece(*pair[pair[1] == match.Origin() ? 1 : 0]);
  // 0 gives one row and one column, 1 gives three of each.
  auto cross = [&](int beside) {
    for (int offset = -beside; offset <= beside; ++offset) {
      BlastRow(center.row + offset);
      BlastColumn(center.column + offset);
    }
  };
  auto turnColorInto = [&](std::array<BoardPieceType, 2> inTurn) {
    int made = 0;
    // Cells come row by row and take the two kinds in turn, so with rockets the first clears its
    // row and the second its column. The colour is read from `pair[0]`, so that piece must be the
    // one that carries it.
    for (BoardCoordinates cell : CellsOf(pair[0]->Info.SecondaryColor))
      Fire(inTurn[made++ % 2], BoardPieceColor::NoColor, cell);
  };
  switch (ComboMatchTypeUtilities::GetComboPiece(match.ComboType)) {
    case ComboPiece::TWO_ROCKET:
      return cross(0);
    case ComboPiece::ROCKET_LAVA:
      return cross(1);
    case ComboPiece::TWO_LAVA:
      return BlastAround(center, StepsOfTwoBombs);
    case ComboPiece::SPRINKLES_ROCKET:
      return turnColorInto({BoardPieceType::HMatchFour, BoardPieceType::VMatchFour});
    case ComboPiece::SPRINKLES_LAVA:
      return turnColorInto({BoardPieceType::MatchL, BoardPieceType::MatchL});
    case ComboPiece::TWO_SPRINKLES:
      // This reaches every cell from any centre: on a 9 by 9 board the farthest is 16 steps away,
      // and the sum gives 18.
      return BlastAround(center, _board.Rows + _board.Columns);
    case ComboPiece::NONE:
      return;
  }
}

std::vector<BoardCoordinates> MoveForecast::CellsOf(BoardPieceColor color) const {
  std::vector<BoardCoordinates> cells;
  for (int row = 0; row < _board.Rows; ++row) {
    for (int column = 0; column < _board.Columns; ++column) {
      const BoardBaseObject* piece = _board.At({row, column})->piece;
      if (piece && piece->Info.IsMatchable && piece->Info.Color == color)
        cells.push_back({row, column});
    }
  }
  return cells;
}
