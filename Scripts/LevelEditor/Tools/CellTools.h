#pragma once

#include <optional>

#include "Scripts/Board/Model/Levels/Level.h"
#include "Scripts/LevelEditor/Tools/ToolChoice.h"

/// The end of a portal that lies in a cell.
struct AssociatedPortal {
  PortalInfo Portal;
  int Index = 0;  ///< in the board's list
  bool IsInlet = false;
};
std::optional<AssociatedPortal> PortalAt(const BoardProfile& board, BoardCoordinates cell);

/// The cells that a piece takes beside its own.
std::vector<BoardCoordinates> CoveredCells(const BoardPieceInfo& piece);

/// Whether a piece of another cell takes this one.
bool IsCovered(const BoardProfile& board, BoardCoordinates cell);

/// What a click on a cell does to a board. A tool of which something is not chosen yet does
/// nothing.
namespace CellTools {

/// What has to be drawn anew.
enum class Change { None, Cell, Board };

/// With the chosen tool.
Change Use(BoardProfile& board, const ToolChoice& choice, BoardCoordinates cell);
/// A plain piece of any colour.
Change PutGem(BoardProfile& board, BoardCoordinates cell);

}  // namespace CellTools
