// The layers of the board.

#include "Scripts/Board/Model/Board.h"

#include <algorithm>

#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/Objects/AboveBoardBaseObject.h"
#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Objects/Collector.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Portal.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Model/Spawner.h"
#include "Scripts/Board/Model/SpawnerBlocker.h"
#include "Scripts/Board/Pieces/Movers/FanBlocker.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"

using namespace BoardPieceUtilities;

Board::Board(int rows, int columns) : RowCount(rows), ColCount(columns), _cells(rows * columns) {}

Board::~Board() = default;

template <class T>
void Board::Put(Ref<T> Cell::* layer, int row, int column, const Ref<T>& object) {
  if (!Contains(row, column)) return;
  CellAt(row, column).*layer = object;
  if (!object) return;
  object->Info.Row = row;
  object->Info.Column = column;
}

template <class T>
void Board::Destroy(Ref<T> Cell::* layer, Ref<T> object, float delay) {
  if (!object) return;
  int row = object->Info.Row, column = object->Info.Column;
  if (At(row, column).*layer == object) CellAt(row, column).*layer = nullptr;
  BoardPoolingManager::ReturnObjectToPool(object->Object(), delay);
}

Ref<Slot> Board::GetSlot(const Slot& slot, Side side) const {
  return GetSlot(slot.Info.Row + GravityUtils::OffsetRow(side),
                 slot.Info.Column + GravityUtils::OffsetCol(side));
}

Ref<Slot> Board::GetSlot(const Slot& slot, Direction direction) const {
  return GetSlot(slot, ToSide(direction));
}

Ref<Slot> Board::GetSlot(const Slot& slot, BoardPieceDirection direction) const {
  return GetSlot(slot, ToDirection(direction));
}

void Board::SetSlot(int row, int column, Ref<Slot> slot) { Put(&Cell::slot, row, column, slot); }

std::array<Ref<Slot>, 4> Board::GetSorroundingSlots(const Slot& slot) const {
  return {GetSlot(slot, Side::Bottom), GetSlot(slot, Side::Top), GetSlot(slot, Side::Left),
          GetSlot(slot, Side::Right)};
}

Slots Board::GetSlotsForPieceToOccupy(const BoardPieceInfo& info) const {
  Ref<Slot> anchor = GetSlot(info.Row, info.Column);
  if (!anchor) return {};
  Slots slots{anchor};
  if (IsTwoByTwoBlocker(info.Type)) {
    for (Side side : {Side::Bottom, Side::BottomRight, Side::Right})
      slots.push_back(GetSlot(*anchor, side));
  } else {
    for (int further = CellCountOf(info) - 1; further > 0 && slots.back(); --further)
      slots.push_back(GetSlot(*slots.back(), info.PieceDirection));
  }
  std::erase(slots, nullptr);
  return slots;
}

bool Board::HasCellsFor(const BoardPieceInfo& info) const {
  auto isVisible = [](const Ref<Slot>& slot) { return !slot->Info.Invisible; };
  return std::ranges::count_if(GetSlotsForPieceToOccupy(info), isVisible) == CellCountOf(info);
}

bool Board::IsTunneledSlots(const Ref<Slot>& from, const Ref<Slot>& to) const {
  if (!from || !to || !from->Tunnel || !to->Tunnel) return false;
  auto otherEnd = [this](const Slot& slot) {
    return GetSlot(slot.Tunnel->TunneledRow, slot.Tunnel->TunneledColumn);
  };
  return from->Tunnel->IsOutlet != to->Tunnel->IsOutlet && otherEnd(*from) == to &&
         otherEnd(*to) == from;
}

Ref<BoardBaseObject> Board::GetPiece(const Slot& slot) const {
  return GetPiece(slot.Info.Row, slot.Info.Column);
}

Ref<BoardBaseObject> Board::GetPiece(const BoardBaseObject& piece, Side side) const {
  return GetPiece(piece.Info.Row + GravityUtils::OffsetRow(side),
                  piece.Info.Column + GravityUtils::OffsetCol(side));
}

void Board::SetPiece(int row, int column, Ref<BoardBaseObject> piece) {
  if (!Contains(row, column)) {
    DebugLog::LogError(Format("Cannot set piece {0} to location [{1},{2}].",
                              piece ? piece->Info.Name() : "", row, column));
    return;
  }
  if (piece && !piece->Info.IsMovable) BlockSlot(row, column);
  CellAt(row, column).piece = std::move(piece);
}

void Board::MovePieceTo(Ref<BoardBaseObject> piece, int destRow, int destCol) {
  if (!piece || !piece->Info.IsMovable) return;
  piece->RemoveFromBoard();
  piece->SetOnBoard(destRow, destCol);
}

bool Board::Swap(Ref<BoardBaseObject> piece1, Ref<BoardBaseObject> piece2) {
  if (!piece1->Info.IsMovable || !piece2->Info.IsMovable) return false;
  ObjectInfo first = piece1->Info;
  piece1->SetOnBoard(piece2->Info.Row, piece2->Info.Column);
  piece2->SetOnBoard(first.Row, first.Column);
  return true;
}

void Board::DestroyPiece(Ref<BoardBaseObject> piece, float delay) {
  if (piece) piece->DestroyPiece(delay);
}

void Board::ClearCellsFor(const BoardPieceInfo& info) {
  for (const Ref<Slot>& slot : GetSlotsForPieceToOccupy(info)) DestroyPiece(GetPiece(*slot));
}

void Board::SetBehindBoardPiece(int row, int column, Ref<BehindBoardBaseObject> object) {
  Put(&Cell::behind, row, column, object);
}

void Board::DestroyBehindBoardPiece(Ref<BehindBoardBaseObject> object, float delay) {
  Destroy(&Cell::behind, std::move(object), delay);
}

void Board::SetAboveBoardPiece(int row, int column, Ref<AboveBoardBaseObject> object) {
  Put(&Cell::above, row, column, object);
  if (object && object->Info.Type == BoardPieceType::BonusCreator) BlockSlot(row, column);
}

void Board::DestroyAboveBoardPiece(Ref<AboveBoardBaseObject> object, float delay) {
  Destroy(&Cell::above, std::move(object), delay);
}

void Board::SetCollector(int row, int column, Ref<Collector> collector) {
  Put(&Cell::collector, row, column, collector);
}

void Board::SetSpawnerBlocker(int row, int column, Ref<SpawnerBlocker> marker) {
  Put(&Cell::spawnerBlocker, row, column, marker);
}

void Board::SetFanBlocker(int row, int column, Ref<FanBlocker> fan) {
  if (At(row, column).slot) Put(&Cell::fan, row, column, fan);
}

void Board::DestroyBoard() {
  for (Cell& cell : _cells) {
    DestroyPiece(cell.piece);
    Destroy(&Cell::behind, cell.behind, 0);
    Destroy(&Cell::above, cell.above, 0);
    Destroy(&Cell::collector, cell.collector, 0);
    Destroy(&Cell::spawnerBlocker, cell.spawnerBlocker, 0);
    Destroy(&Cell::fan, cell.fan, 0);
    cell.spawner = nullptr;
  }
  _spawners.clear();
  for (Cell& cell : _cells) {
    if (cell.slot && cell.slot->Tunnel && cell.slot->Tunnel->Portal)
      BoardPoolingManager::ReturnObjectToPool(cell.slot->Tunnel->Portal->Object());
    Destroy(&Cell::slot, cell.slot, 0);
  }
}
