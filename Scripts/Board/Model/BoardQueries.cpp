// Queries over many cells.

#include <algorithm>

#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Objects/Collector.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Creators/TwoByTwoCollectibleCreator.h"
#include "Scripts/Board/Session/BoardManager.h"

using namespace BoardPieceUtilities;

namespace {

constexpr float SpreadSeconds = 0.2f;

template <class T>
void Append(std::vector<T>& list, const std::vector<T>& more) {
  list.insert(list.end(), more.begin(), more.end());
}

Pieces EachOnce(const Pieces& pieces) {
  PieceList list;
  for (const auto& piece : pieces) list.Add(piece);
  return list;
}

}  // namespace

template <class T>
std::vector<Ref<T>> Board::AllOf(Ref<T> Cell::* layer) const {
  std::vector<Ref<T>> objects;
  for (const Cell& cell : _cells) {
    if (cell.*layer) objects.push_back(cell.*layer);
  }
  return objects;
}

template <class Test>
Slots Board::VisibleSlotsWhere(Test test) const {
  Slots slots;
  for (const Cell& cell : _cells) {
    if (cell.slot && !cell.slot->Info.Invisible && test(cell)) slots.push_back(cell.slot);
  }
  return slots;
}

template <class Test>
Pieces Board::PiecesWhere(Test test) const {
  Pieces pieces;
  for (const Cell& cell : _cells) {
    if (cell.piece && test(*cell.piece)) pieces.push_back(cell.piece);
  }
  return pieces;
}

Slots Board::GetAllVisibleSlots() const {
  return VisibleSlotsWhere([](const Cell&) { return true; });
}

Slots Board::GetAllVisibleSlots(BoardPieceType type) const {
  return VisibleSlotsWhere(
      [type](const Cell& cell) { return cell.piece && cell.piece->Info.Type == type; });
}

int Board::GetEmptySlotsCount() const {
  return std::ranges::count_if(_cells, [](const Cell& cell) {
    return !cell.piece && cell.slot && !cell.slot->Info.Invisible;
  });
}

Slots Board::GetAllSpawnerSlots() const {
  Slots slots;
  for (const Cell& cell : _cells) {
    if (cell.spawner) slots.push_back(cell.slot);
  }
  return slots;
}

Slots Board::GetSlotLine(int startRow, int startColumn, Direction direction) const {
  PieceList pieces;
  SlotList slots;
  AddRay(startRow, startColumn, ToSide(direction), pieces, &slots);
  return slots;
}

Slots Board::GetNeighborSlotsOfPieces(const Pieces& pieces) const {
  SlotList covered, neighbors;
  for (const auto& piece : pieces) {
    for (const auto& slot : piece->OccupiedSlots) covered.Add(slot);
  }
  for (const auto& slot : covered) {
    for (const auto& neighbor : GetSorroundingSlots(*slot)) {
      if (!covered.Contains(neighbor)) neighbors.Add(neighbor);
    }
  }
  return neighbors;
}

Pieces Board::GetAllPieces() const { return EachOnce(AllOf(&Cell::piece)); }

Pieces Board::GetAllPiecesInArea(const VisibleArea& area) const {
  PieceList pieces;
  for (int row = area.MinRow; row <= area.MaxRow; ++row) {
    for (int column = area.MinColumn; column <= area.MaxColumn; ++column)
      pieces.Add(At(row, column).piece);
  }
  return pieces;
}

Pieces Board::GetPieces(std::type_index pieceClass) const {
  return EachOnce(
      PiecesWhere([&](const BoardBaseObject& piece) { return pieceClass == typeid(piece); }));
}

Pieces Board::GetAllPiecesForBoardWipe() const {
  Pieces pieces = EachOnce(PiecesWhere([](const BoardBaseObject& piece) {
    return !piece.IsDestroyed && ShouldAffectByBonus(piece.Info.Type);
  }));
  for (const auto& piece : pieces) piece->SkipEffects = SkipVFXForBoardWipe(piece->Info.Type);
  return pieces;
}

Pieces Board::CollectAllPieces() const {
  Pieces pieces;
  for (const Cell& cell : _cells) {
    if (cell.collector) Append(pieces, cell.collector->Collect());
  }
  return EachOnce(pieces);
}

std::vector<Ref<BehindBoardBaseObject>> Board::GetBehindBoardPiecesInEmptySlots() const {
  std::vector<Ref<BehindBoardBaseObject>> objects;
  for (const Cell& cell : _cells) {
    if (cell.slot && !cell.piece && cell.behind) objects.push_back(cell.behind);
  }
  return objects;
}

std::vector<Ref<AboveBoardBaseObject>> Board::GetAllVisibleAbovePieces() const {
  return AllOf(&Cell::above);
}

std::vector<Ref<FanBlocker>> Board::GetFanBlockers() const { return AllOf(&Cell::fan); }

Pieces Board::FindAllVisiblePieces(BoardPieceColor color) const {
  return PiecesWhere([color](const BoardBaseObject& piece) { return piece.Info.Color == color; });
}

Pieces Board::FindAllVisiblePieces(BoardPieceType type,
                                   std::optional<VisibleArea> customArea) const {
  VisibleArea area = customArea.value_or(VisibleArea{0, RowCount - 1, 0, ColCount - 1});
  Pieces pieces;
  if (type == BoardPieceType::Gem) pieces.reserve(_cells.size());
  for (int row = area.MinRow; row <= area.MaxRow; ++row) {
    for (int column = area.MinColumn; column <= area.MaxColumn; ++column) {
      const auto& piece = At(row, column).piece;
      if (piece && piece->Info.Type == type && !piece->IsBeingReplaced) pieces.push_back(piece);
    }
  }
  return pieces;
}

Pieces Board::FindAllVisiblePieces(const std::vector<BoardPieceType>& types,
                                   std::optional<VisibleArea> customArea) const {
  Pieces pieces;
  for (BoardPieceType type : types) Append(pieces, FindAllVisiblePieces(type, customArea));
  return pieces;
}

Pieces Board::FindBonusPieces() const {
  return PiecesWhere([](const BoardBaseObject& piece) { return IsBonusPiece(piece.Info.Type); });
}

int Board::GetBoardCollectibleCount(Pieces* collectibles) const {
  Pieces found = PiecesWhere([](const BoardBaseObject& piece) {
    return piece.Info.Type == BoardPieceType::Collectible && !IsColossalCollectible(piece.Info);
  });
  if (collectibles) Append(*collectibles, found);
  return std::ssize(found);
}

int Board::GetHiddenCollectibleCount() const {
  int count = 0;
  for (const auto& piece :
       EachOnce(FindAllVisiblePieces(BoardPieceType::TwoByTwoCollectibleCreator))) {
    if (auto* creator = piece->As<TwoByTwoCollectibleCreator>()) count += creator->CollectibleCount;
  }
  return count;
}

void Board::AddCell(int row, int column, PieceList& pieces, SlotList* slots) const {
  const Cell& cell = At(row, column);
  if (!cell.slot) return;
  if (slots) slots->Add(cell.slot);
  pieces.Add(cell.piece);
}

void Board::AddRay(int row, int column, Side side, PieceList& pieces, SlotList* slots) const {
  if (!Contains(row, column)) return;
  AddCell(row, column, pieces, slots);
  if (side == Side::Null) return;
  AddRay(row + GravityUtils::OffsetRow(side), column + GravityUtils::OffsetCol(side), side, pieces,
         slots);
}

void Board::GetEntireRow(int row, int column, PieceList& pieces, SlotList* slots, bool includeLeft,
                         bool includeRight) const {
  if (includeLeft) AddRay(row, column, Side::Left, pieces, slots);
  if (includeRight) AddRay(row, column, Side::Right, pieces, slots);
}

void Board::GetEntireColumn(int row, int column, PieceList& pieces, SlotList* slots,
                            bool includeBottom, bool includeTop) const {
  if (includeBottom) AddRay(row, column, Side::Bottom, pieces, slots);
  if (includeTop) AddRay(row, column, Side::Top, pieces, slots);
}

void Board::GetDiagonal(int row, int column, PieceList& pieces, SlotList* slots,
                        bool includeUpperLeft, bool includeLowerRight) const {
  if (includeUpperLeft) AddRay(row, column, Side::TopLeft, pieces, slots);
  if (includeLowerRight) AddRay(row, column, Side::BottomRight, pieces, slots);
}

void Board::GetAntiDiagonal(int row, int column, PieceList& pieces, SlotList* slots,
                            bool includeUpperRight, bool includeLowerLeft) const {
  if (includeUpperRight) AddRay(row, column, Side::TopRight, pieces, slots);
  if (includeLowerLeft) AddRay(row, column, Side::BottomLeft, pieces, slots);
}

/// Collects the cells within a radius, depth first, which is the order of the hits. Visits a cell
/// again only with another radius left, which can change the order.
class Board::Blast {
 public:
  Blast(const Board& board, PieceList& pieces, SlotList* slots)
      : _board(board), _pieces(pieces), _slots(slots), _reachesSeen(board._cells.size()) {}

  void RippleOn(Blast& ripple, int radius) {
    _ripple = &ripple;
    _rippleRadius = radius;
  }
  void Walk(int row, int column, int radius) {
    if (!_board.Contains(row, column)) return;
    auto seen = _reachesSeen[row * _board.ColCount + column][std::clamp(radius, 1, 63)];
    if (seen) return;
    seen = true;
    _board.AddCell(row, column, _pieces, _slots);
    if (radius > 1)
      WalkAround(row, column, radius - 1);
    else if (_ripple)
      _ripple->WalkAround(row, column, _rippleRadius);
  }

 private:
  void WalkAround(int row, int column, int radius) {
    Walk(row, column - 1, radius);
    Walk(row, column + 1, radius);
    Walk(row + 1, column, radius);
    Walk(row - 1, column, radius);
  }

  const Board& _board;
  PieceList& _pieces;
  SlotList* _slots;
  std::vector<std::bitset<64>> _reachesSeen;
  Blast* _ripple = nullptr;
  int _rippleRadius = 0;
};

void Board::GetAoE(int row, int column, int radius, PieceList& matches, SlotList* aoeSlots,
                   int rippleRadius, PieceList* ripplePieces) const {
  Blast blast(*this, matches, aoeSlots);
  std::optional<Blast> ripple;
  if (ripplePieces && rippleRadius >= 1)
    blast.RippleOn(ripple.emplace(*this, *ripplePieces, nullptr), rippleRadius);
  blast.Walk(row, column, radius);
}

bool Board::CanBeSpread(const Ref<BoardBaseObject>& piece) {
  return piece && (piece->Info.Type == BoardPieceType::Gem || IsBonusPiece(piece->Info.Type));
}

float Board::Spread(Ref<BoardBaseObject>& pieceToSpread) const {
  pieceToSpread = nullptr;
  auto session = BoardManager::Instance()->CurrentSession();
  if (session->Mode() == GameMode::Generic &&
      session->IsObjectiveMet(Constants::HoneyGoalContentId))
    return 0;

  Pieces gems, bonuses;
  for (const auto& spreader :
       FindAllVisiblePieces(std::vector{BoardPieceType::SpreaderBase, BoardPieceType::Spreader})) {
    for (Side side : {Side::Left, Side::Right, Side::Top, Side::Bottom}) {
      Ref<BoardBaseObject> piece = GetPiece(*spreader, side);
      if (CanBeSpread(piece)) (IsBonusPiece(piece->Info.Type) ? bonuses : gems).push_back(piece);
    }
  }
  pieceToSpread = RandomNumberManager::Instance().Pick(gems.empty() ? bonuses : gems, true);
  return pieceToSpread ? SpreadSeconds : 0;
}
