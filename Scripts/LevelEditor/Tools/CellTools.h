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

/// The cells that a piece takes besides its own.
std::vector<BoardCoordinates> CoveredCells(const BoardPieceInfo& piece);

/// Whether a piece of another cell takes this one.
bool IsCovered(const BoardProfile& board, BoardCoordinates cell);

/// What a click on a cell does to a board. It does nothing while the tool lacks an option.
namespace CellTools {

/// What must be drawn again.
enum class Change { None, Cell, Board };

Change Use(BoardProfile& board, const ToolChoice& choice, BoardCoordinates cell);
/// Puts a plain piece of any colour.
Change PutGem(BoardProfile& board, BoardCoordinates cell);

}  // namespace CellTools
