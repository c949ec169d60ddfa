#include "Scripts/LevelEditor/Checks/CollectibleWays.h"

#include <algorithm>

#include "Scripts/Board/Model/PieceUtils.h"

namespace {

const PortalInfo* PortalFrom(const BoardProfile& board, BoardCoordinates cell) {
  auto portal = std::ranges::find(board.Portals, cell, [](const PortalInfo& each) {
    return BoardCoordinates{each.InletRow, each.InletColumn};
  });
  return portal == board.Portals.end() ? nullptr : &*portal;
}

bool HasSpawnerAbove(const BoardProfile& board, int row, int column) {
  for (; board.Slots.At(row, column); ++row) {
    if (board.Spawners.At(row, column)) return true;
  }
  return false;
}

/// The cells to which a collectible can move next. Some may not exist.
std::vector<BoardCoordinates> NextCells(const BoardProfile& board,
                                        const BoardPieceInfo& collectible, BoardCoordinates cell) {
  auto [row, column] = cell;
  if (BoardPieceUtilities::IsColossalCollectible(collectible)) return {{row - 1, column}};
  std::vector<BoardCoordinates> next;
  if (collectible.SubType() == BoardPieceSubType::ClimbingCollectible) {
    const SlotInfo* above = board.Slots.At(row + 1, column);
    if (above && !above->Invisible) next = {{row + 1, column}};
  } else if (const PortalInfo* portal = PortalFrom(board, cell)) {
    next = {{portal->OutletRow, portal->OutletColumn}};
  } else if (board.Slots.At(row - 1, column)) {
    next = {{row - 1, column}};
  } else {
    for (int beside : {column - 1, column + 1}) {
      if (!HasSpawnerAbove(board, row - 1, beside)) next.push_back({row - 1, beside});
    }
  }
  if (std::ranges::count(board.Fans, row, &FanInfo::Row) > 0) {
    for (int other = 0; other < board.ColumnCount; ++other) next.push_back({row, other});
  }
  return next;
}

}  // namespace

bool CollectibleWays::EndsInCollector(const BoardProfile& board,
                                      const BoardPieceInfo& collectible) {
  std::vector<BoardCoordinates> reached{{collectible.Row, collectible.Column}};
  for (std::size_t i = 0; i < reached.size(); ++i) {
    if (board.Collectors.At(reached[i].row, reached[i].column)) return true;
    for (BoardCoordinates next : NextCells(board, collectible, reached[i])) {
      if (board.Slots.At(next.row, next.column) && std::ranges::count(reached, next) == 0)
        reached.push_back(next);
    }
  }
  return false;
}

std::optional<BoardCoordinates> CollectibleWays::GapBelow(const BoardProfile& board,
                                                          const BoardPieceInfo& figure) {
  const int column = figure.Column;
  for (int row = figure.Row - 1; const SlotInfo* slot = board.Slots.At(row, column); --row) {
    const BoardPieceInfo* piece = board.BoardPieces.At(row, column);
    bool hasPortal = std::ranges::any_of(board.Portals, [&](const PortalInfo& portal) {
      return (portal.InletRow == row && portal.InletColumn == column) ||
             (portal.OutletRow == row && portal.OutletColumn == column);
    });
    if (hasPortal || slot->Invisible ||
        (piece && piece->Type == BoardPieceType::PassThroughBlocker))
      return BoardCoordinates{row, column};
  }
  return std::nullopt;
}
