/*
 * Turns a click with the chosen tool into an edit of the board and reports how much must be drawn
 * again. Use picks a function by the first tool row; for pieces and blockers, ToolOption builds
 * the piece. Slots, jelly, collectors, spawners, portals and fans work as switches, so a second
 * click takes them away. No state is kept besides the board: even a half-set portal waits in its
 * list for the next click.
 */
#include "Scripts/LevelEditor/Tools/CellTools.h"

#include <algorithm>
#include <map>
#include <stdexcept>

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/LevelEditor/Sketches/PieceTokens.h"
#include "Scripts/LevelEditor/Tools/ToolOption.h"

namespace {

using CellTools::Change;
using Choice = ToolChoice;
using Cell = BoardCoordinates;

constexpr int NotSet = -1;  // the place of an outlet that is still to be chosen

/// Removes the cell's record, or sets it if there is none.
template <class Info>
Change Switch(RecordGrid<Info>& grid, Cell cell, const Info& record) {
  if (grid.At(cell.row, cell.column))
    grid.Clear(cell.row, cell.column);
  else
    grid.Set(cell.row, cell.column, record);
  return Change::Cell;
}

bool IsVisible(const BoardProfile& board, int row, int column) {
  const SlotInfo* slot = board.Slots.At(row, column);
  return slot && !slot->Invisible;
}

Change SetSlot(BoardProfile& board, const Choice& choice, Cell cell) {
  // VisibleSlot adds or removes the slot itself, whereas InvisibleSlot flips a flag on a slot that
  // must already exist; without one, nothing happens.
  if (choice.SecondLevelMode == "VisibleSlot") return Switch(board.Slots, cell, SlotInfo());
  SlotInfo* slot = board.Slots.At(cell.row, cell.column);
  if (choice.SecondLevelMode != "InvisibleSlot" || !slot) return Change::None;
  slot->Invisible = !slot->Invisible;
  return Change::Cell;
}

Change SetPiece(BoardProfile& board, const Choice& choice, Cell cell) {
  if (choice.SecondLevelMode == "NoPiece") {
    board.BoardPieces.Clear(cell.row, cell.column);
    return Change::Cell;
  }
  const ToolOption* option = ToolOption::Chosen(choice);
  std::optional<BoardPieceInfo> piece = option ? option->Piece(choice) : std::nullopt;
  if (!piece) return Change::None;
  board.BoardPieces.Set(cell.row, cell.column, *piece);
  return Change::Cell;
}

// Blockers.

/// Grids ignore cells outside the board, but a piece that does not fit must not be placed.
void RequireInside(const BoardProfile& board, Cell cell) {
  bool isInside = cell.row >= 0 && cell.row < board.RowCount && cell.column >= 0 &&
                  cell.column < board.ColumnCount;
  if (!isInside)
    throw std::out_of_range(
        Format("The cell ({0}:{1}) lies outside the board", cell.row, cell.column));
}

BoardPieceInfo::Inner CopyOfPieceAt(const BoardProfile& board, Cell cell) {
  const BoardPieceInfo* piece = board.BoardPieces.At(cell.row, cell.column);
  return piece ? std::make_shared<BoardPieceInfo>(*piece) : nullptr;
}

/// The four pieces, clockwise from the upper left.
std::vector<BoardPieceInfo::Inner> WhatIsShownIn(const BoardProfile& board, Cell cell) try {
  std::vector<BoardPieceInfo::Inner> pieces;
  auto [row, column] = cell;
  // For the cell (5:3) these are (5:3), (5:4), (4:4) and (4:3), as rows count upwards. Empty cells
  // add null, so the list has four entries, or none if a cell lies outside the board.
  for (Cell at : {cell, {row, column + 1}, {row - 1, column + 1}, {row - 1, column}}) {
    RequireInside(board, at);
    pieces.push_back(CopyOfPieceAt(board, at));
  }
  return pieces;
} catch (const std::out_of_range& problem) {
  DebugLog::LogError(problem.what());
  return {};
}

/// A new gem collector is filled after those that are already there.
int GemCollectorPriority(const BoardProfile& board) {
  // Layer serves as the rank here: with collectors at 1 and 3 the new one gets 4, and the first on
  // a board gets 1.
  int highest = 0;
  for (const BoardPieceInfo& piece : board.BoardPieces.All()) {
    if (piece.Type == BoardPieceType::GemCollector) highest = std::max(highest, piece.Layer);
  }
  return highest + 1;
}

// Must run before SetBlocker clears any cell, because it copies the pieces that the blocker is
// about to replace. An inner piece that the blocker already has is kept. The piece must be of a
// kind that PieceTokens knows.
void TakeInWhatIsThere(BoardPieceInfo& piece, const BoardProfile& board, Cell cell) {
  const PlacedKind& kind = *PieceTokens::KindOf(piece);
  if (kind.Has(PlacedKind::HoldsOne) && !piece.PieceToCreate)
    piece.PieceToCreate = CopyOfPieceAt(board, cell);
  if (kind.Has(PlacedKind::HoldsFour)) piece.StoredPieces = WhatIsShownIn(board, cell);
  if (piece.Type == BoardPieceType::GemCollector) piece.Layer = GemCollectorPriority(board);
}

Change SetBlocker(BoardProfile& board, const Choice& choice, Cell cell) try {
  const ToolOption* option = ToolOption::Chosen(choice);
  std::optional<BoardPieceInfo> piece = option ? option->Piece(choice) : std::nullopt;
  if (!piece) return Change::None;
  TakeInWhatIsThere(*piece, board, cell);
  // The blocker is placed only after every covered cell has been found inside the board, so one
  // that sticks out is not placed.
  for (Cell covered : CoveredCells(PlacedAt(*piece, cell.row, cell.column))) {
    RequireInside(board, covered);
    board.BoardPieces.Clear(covered.row, covered.column);
  }
  board.BoardPieces.Set(cell.row, cell.column, *piece);
  return Change::Board;
} catch (const std::out_of_range& problem) {
  DebugLog::LogError(problem.what());
  return Change::Board;  // some cells have been cleared
}

Change SetBehindBoardPiece(BoardProfile& board, const Choice&, Cell cell) {
  return Switch(board.BehindBoardPieces, cell,
                {.Layer = 1,
                 .Type = BoardPieceType::MLayeredBehindBoardBlocker,
                 .Color = BoardPieceColor::NoColor});
}

Change SetCollector(BoardProfile& board, const Choice&, Cell cell) {
  return Switch(board.Collectors, cell, {.CollectingType = BoardPieceType::Collectible});
}

// Spawners.

/// Replaces a piece by a spawner that delivers it, with a gap above.
Change SetPeriodicSpawner(BoardProfile& board, int rate, Cell cell) {
  auto [row, column] = cell;
  // The gap needs a row above: on a board of 9 rows, row 8 is refused.
  if (row + 1 == board.RowCount) return Change::None;
  const BoardPieceInfo* piece = board.BoardPieces.At(row, column);
  bool fits = piece && piece->IsMovable && row >= 1 && IsVisible(board, row, column) &&
              IsVisible(board, row - 1, column) && rate >= 1;
  if (!fits) return Change::Board;
  // The spawner takes its copy of the piece before PutGem overwrites the cell that the pointer
  // leads into.
  board.Spawners.Set(
      row, column,
      {.PresetPieceSpawnPercentage = {{.Key = *piece, .Value = 0}}, .SpawnerBlockerRate = rate});
  CellTools::PutGem(board, cell);
  board.Slots.Clear(row + 1, column);
  return Change::Board;
}

Change SetSpawner(BoardProfile& board, const Choice& choice, Cell cell) {
  const std::string& kind = choice.SecondLevelMode;
  if (kind.empty()) return Change::None;
  // A click on a spawner removes it, whatever kind is chosen, so turning a regular one into a
  // custom one takes two clicks. IsPeriodic must be read before Clear, which removes the record.
  if (const SpawnerInfo* spawner = board.Spawners.At(cell.row, cell.column)) {
    if (spawner->IsPeriodic()) CellTools::PutGem(board, cell);
    board.Spawners.Clear(cell.row, cell.column);
    return Change::Board;
  }
  if (kind == "SpawnerBlocker") return SetPeriodicSpawner(board, choice.SpawnBlockerRate, cell);
  if (kind == "Regular") board.Spawners.Set(cell.row, cell.column, {});
  if (kind == "Custom") {
    board.Spawners.Set(cell.row, cell.column,
                       {.IsSpecial = true,
                        .ColorWeights = choice.ColorWeights,
                        .PresetPieceSpawnPercentage = choice.SpawnTable});
  }
  return Change::Board;
}

// Portals and fans.

Change SetPortal(BoardProfile& board, const Choice&, Cell cell) {
  // A click on either end removes the whole portal, even if its outlet is still to be chosen.
  // Otherwise clicks alternate: (2:3) adds a portal with that inlet, then (6:3) becomes its
  // outlet. Testing the last portal is enough, as no new one is added before it is finished.
  if (auto portal = PortalAt(board, cell)) {
    board.Portals.erase(board.Portals.begin() + portal->Index);
  } else if (!board.Portals.empty() && board.Portals.back().OutletRow == NotSet) {
    board.Portals.back().OutletRow = cell.row;
    board.Portals.back().OutletColumn = cell.column;
  } else {
    board.Portals.push_back({.InletRow = cell.row,
                             .InletColumn = cell.column,
                             .OutletRow = NotSet,
                             .OutletColumn = NotSet});
  }
  return Change::Board;
}

/// A row has at most one fan. It is next to the edge, whose cell is removed.
Change SetFan(BoardProfile& board, const Choice&, Cell cell) {
  auto [row, column] = cell;
  bool isLeft = column == 1;
  // On a board of 9 columns, only columns 1 and 7 take a fan. The one at 1 points right and the
  // one at 7 left, away from the removed edge cell.
  if (!isLeft && column != board.ColumnCount - 2) return Change::None;
  auto former = std::ranges::find(board.Fans, row, &FanInfo::Row);
  // This must be read before the erase, which invalidates the iterator. A fan in the clicked cell
  // is just removed; one elsewhere in the row makes way for the new fan.
  bool isSwitchedOff = former != board.Fans.end() && former->Column == column;
  if (former != board.Fans.end()) board.Fans.erase(former);
  if (isSwitchedOff) return Change::Board;
  FanInfo fan{.Direction = isLeft ? Direction::Right : Direction::Left};
  board.Fans.push_back(PlacedAt(fan, row, column));
  board.Slots.Clear(row, isLeft ? 0 : board.ColumnCount - 1);
  return Change::Board;
}

}  // namespace

// The first match wins. A portal without an outlet can match only by its inlet, since -1:-1 is no
// cell of the board. Index is valid until the list changes.
std::optional<AssociatedPortal> PortalAt(const BoardProfile& board, BoardCoordinates cell) {
  for (int i = 0; i < std::ssize(board.Portals); ++i) {
    const PortalInfo& portal = board.Portals[i];
    bool isInlet = Cell{portal.InletRow, portal.InletColumn} == cell;
    if (isInlet || Cell{portal.OutletRow, portal.OutletColumn} == cell)
      return AssociatedPortal{portal, i, isInlet};
  }
  return std::nullopt;
}

// A two-by-two piece is recorded in its upper left cell: at (5:3) it also takes (5:4), (4:4) and
// (4:3). Line pieces stretch from their cell in PieceDirection, by one cell, or by Layer cells for
// a retracting one. The result may hold cells outside the board, which is why SetBlocker checks
// them.
std::vector<BoardCoordinates> CoveredCells(const BoardPieceInfo& piece) {
  using namespace BoardPieceUtilities;
  const int row = piece.Row, column = piece.Column;
  if (IsTwoByTwoBlocker(piece.Type))
    return {{row, column + 1}, {row - 1, column + 1}, {row - 1, column}};
  int length = IsTwoSlotLineBlocker(piece)                ? 1
               : piece.Type == BoardPieceType::Retracting ? piece.Layer
                                                          : 0;
  std::vector<BoardCoordinates> cells;
  for (int i = 1; i <= length; ++i) {
    cells.push_back(
        {row + i * OffsetRow(piece.PieceDirection), column + i * OffsetCol(piece.PieceDirection)});
  }
  return cells;
}

bool IsCovered(const BoardProfile& board, BoardCoordinates cell) {
  return std::ranges::any_of(board.BoardPieces.All(), [cell](const BoardPieceInfo& piece) {
    return std::ranges::count(CoveredCells(piece), cell) > 0;
  });
}

Change CellTools::Use(BoardProfile& board, const ToolChoice& choice, BoardCoordinates cell) {
  using Tool = Change (*)(BoardProfile&, const Choice&, Cell);
  static const std::map<std::string_view, Tool> tools = {
      {"Slot", SetSlot},       {"Piece", SetPiece},         {"Jelly", SetBehindBoardPiece},
      {"Spawner", SetSpawner}, {"Collector", SetCollector}, {"Portals", SetPortal},
      {"Fans", SetFan},
  };
  // The blockers are spread over several tools, from Blocker to Blocker6, so their common prefix
  // is tested before the exact names are looked up. An unknown or empty tool changes nothing.
  if (choice.FirstLevelMode.starts_with("Blocker")) return SetBlocker(board, choice, cell);
  auto tool = tools.find(choice.FirstLevelMode);
  return tool == tools.end() ? Change::None : tool->second(board, choice, cell);
}

CellTools::Change CellTools::PutGem(BoardProfile& board, BoardCoordinates cell) {
  board.BoardPieces.Set(cell.row, cell.column, {});
  return Change::Cell;
}
