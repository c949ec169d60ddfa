#pragma once

#include <array>
#include <deque>
#include <optional>
#include <span>
#include <typeindex>
#include <vector>

#include "Engine/Core/Counted.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"
#include "Scripts/Board/Model/Levels/SpawnTables.h"
#include "Scripts/Board/Model/UniqueList.h"

class AboveBoardBaseObject;
class BehindBoardBaseObject;
class Collector;
class FanBlocker;
class Spawner;
class SpawnerBlocker;
struct BoardProfile;
struct SpawnerInfo;

/// The playing field of one level, with its gravity. Row 0 is at the bottom; lists go row by row
/// from the bottom left. Outside the board, getters return none and setters change nothing.
class Board : public Counted {
 public:
  Board(int rows, int columns);
  ~Board() override;

  const int RowCount, ColCount;
  bool Contains(int row, int column) const {
    return row >= 0 && row < RowCount && column >= 0 && column < ColCount;
  }

  // Slots.
  Ref<Slot> GetSlot(int row, int column) const { return At(row, column).slot; }
  Ref<Slot> GetSlot(const Slot& slot, Side side) const;
  Ref<Slot> GetSlot(const Slot& slot, Direction direction) const;
  Ref<Slot> GetSlot(const Slot& slot, BoardPieceDirection direction) const;
  void SetSlot(int row, int column, Ref<Slot> slot);
  /// Below, above, left, right; none where there is no slot.
  std::array<Ref<Slot>, 4> GetSorroundingSlots(const Slot& slot) const;
  /// The anchor, the cell in the piece's record, comes first.
  Slots GetSlotsForPieceToOccupy(const BoardPieceInfo& info) const;
  /// Whether all cells for the piece exist and are visible.
  bool HasCellsFor(const BoardPieceInfo& info) const;
  bool IsTunneledSlots(const Ref<Slot>& from, const Ref<Slot>& to) const;

  // Pieces. A piece that covers several cells is in each of them.
  Ref<BoardBaseObject> GetPiece(int row, int column) const { return At(row, column).piece; }
  Ref<BoardBaseObject> GetPiece(const Slot& slot) const;
  Ref<BoardBaseObject> GetPiece(const BoardBaseObject& piece, Side side) const;
  /// Only for the piece itself, which knows its cells.
  void SetPiece(int row, int column, Ref<BoardBaseObject> piece);
  void MovePieceTo(Ref<BoardBaseObject> piece, int destRow, int destCol);
  /// False, without a change, if one of the pieces cannot move.
  bool Swap(Ref<BoardBaseObject> piece1, Ref<BoardBaseObject> piece2);
  void DestroyPiece(Ref<BoardBaseObject> piece, float delay = 0);
  /// Removes the pieces on the cells that `info` would cover, without a hit.
  void ClearCellsFor(const BoardPieceInfo& info);
  /// Pieces of exactly this class.
  template <class T>
  std::vector<Ref<T>> GetPieces() const {
    std::vector<Ref<T>> found;
    for (const auto& piece : GetPieces(typeid(T))) found.push_back(static_cast<T*>(piece.Get()));
    return found;
  }

  // The other layers.
  Ref<BehindBoardBaseObject> GetBehindBoardPiece(int row, int column) const {
    return At(row, column).behind;
  }
  void SetBehindBoardPiece(int row, int column, Ref<BehindBoardBaseObject> object);
  void DestroyBehindBoardPiece(Ref<BehindBoardBaseObject> object, float delay = 0);
  Ref<AboveBoardBaseObject> GetAboveBoardPiece(int row, int column) const {
    return At(row, column).above;
  }
  void SetAboveBoardPiece(int row, int column, Ref<AboveBoardBaseObject> object);
  void DestroyAboveBoardPiece(Ref<AboveBoardBaseObject> object, float delay = 0);
  Ref<Collector> GetCollector(int row, int column) const { return At(row, column).collector; }
  void SetCollector(int row, int column, Ref<Collector> collector);
  Ref<SpawnerBlocker> GetSpawnerBlocker(int row, int column) const {
    return At(row, column).spawnerBlocker;
  }
  void SetSpawnerBlocker(int row, int column, Ref<SpawnerBlocker> marker);
  Ref<FanBlocker> GetFanBlocker(int row, int column) const { return At(row, column).fan; }
  void SetFanBlocker(int row, int column, Ref<FanBlocker> fan);
  std::vector<Ref<FanBlocker>> GetFanBlockers() const;
  /// Returns all objects to the pools.
  void DestroyBoard();

  // Spawning. Spawners copy the tables, so these are set first.
  void SetBoardSpawnParameters(const BoardProfile& bp);
  void SetColorProb(std::span<const float> colorWeights);
  Ref<Spawner> AddSpawner(const SpawnerInfo& info);
  Ref<Spawner> GetSpawner(int row, int column) const;
  ColorProb BoardColorCumulativeProb = FlatColorProb();
  SpawnTable PresetSpawnCumulativeProb;
  std::deque<BoardPieceInfo> BoardSpawnQueue;
  int EmptySlotCount = 0;    ///< still to be filled by the running refill
  int CollectibleCount = 0;  ///< on the board and hidden in its pieces

  // Gravity.
  /// Lets pieces fall and spawn, one step per frame, until the grid is at rest. On screen they may
  /// still be moving.
  Task<> UpdateBoard(int unfillableSlotsCount);
  void BlockSlot(int row, int column);
  void UnblockSlot(int row, int column);
  void CalcAllSlotsReachabilities();
  bool CheckAnyPieceMoving() const;
  bool CheckAnySlotLocked() const;

  // Lists of slots.
  Slots GetAllVisibleSlots() const;
  Slots GetAllVisibleSlots(BoardPieceType type) const;
  Slots GetAllSpawnerSlots() const;
  /// From the start cell to the board's edge, skipping holes.
  Slots GetSlotLine(int startRow, int startColumn, Direction direction) const;
  Slots GetNeighborSlotsOfPieces(const Pieces& pieces) const;
  int GetEmptySlotsCount() const;

  // Lists of pieces, each piece once.
  Pieces GetAllPieces() const;
  Pieces GetAllPiecesInArea(const VisibleArea& area) const;
  /// Also sets `SkipEffects` of the pieces whose effects a wipe leaves out.
  Pieces GetAllPiecesForBoardWipe() const;
  Pieces CollectAllPieces() const;
  std::vector<Ref<BehindBoardBaseObject>> GetBehindBoardPiecesInEmptySlots() const;
  std::vector<Ref<AboveBoardBaseObject>> GetAllVisibleAbovePieces() const;
  // Lists of pieces, each piece once per cell that it covers.
  Pieces FindAllVisiblePieces(BoardPieceColor color) const;
  /// Without pieces that are being replaced.
  Pieces FindAllVisiblePieces(BoardPieceType type,
                              std::optional<VisibleArea> customArea = {}) const;
  Pieces FindAllVisiblePieces(const std::vector<BoardPieceType>& types,
                              std::optional<VisibleArea> customArea = {}) const;
  Pieces FindBonusPieces() const;
  /// Does not count colossal collectibles.
  int GetBoardCollectibleCount(Pieces* collectibles = nullptr) const;
  int GetHiddenCollectibleCount() const;

  // Add what an effect reaches from a cell. Lines go outwards from the cell.
  void GetEntireRow(int row, int column, PieceList& pieces, SlotList* slots = nullptr,
                    bool includeLeft = true, bool includeRight = true) const;
  void GetEntireColumn(int row, int column, PieceList& pieces, SlotList* slots = nullptr,
                       bool includeBottom = true, bool includeTop = true) const;
  void GetDiagonal(int row, int column, PieceList& pieces, SlotList* slots = nullptr,
                   bool includeUpperLeft = true, bool includeLowerRight = true) const;
  void GetAntiDiagonal(int row, int column, PieceList& pieces, SlotList* slots = nullptr,
                       bool includeUpperRight = true, bool includeLowerLeft = true) const;
  /// Adds the cells less than `radius` steps away, and to `ripplePieces` the pieces within
  /// `rippleRadius` steps of their edge.
  void GetAoE(int row, int column, int radius, PieceList& matches, SlotList* aoeSlots = nullptr,
              int rippleRadius = 0, PieceList* ripplePieces = nullptr) const;

  /// Picks the piece that honey covers next. Returns the effect's seconds.
  float Spread(Ref<BoardBaseObject>& pieceToSpread) const;
  static bool CanBeSpread(const Ref<BoardBaseObject>& piece);

 private:
  struct Cell {
    Ref<Slot> slot;
    Ref<BoardBaseObject> piece;
    Ref<BehindBoardBaseObject> behind;
    Ref<AboveBoardBaseObject> above;
    Ref<Collector> collector;
    Ref<SpawnerBlocker> spawnerBlocker;
    Ref<FanBlocker> fan;
    Ref<Spawner> spawner;
  };
  class Blast;

  const Cell& At(int row, int column) const {
    return Contains(row, column) ? _cells[row * ColCount + column] : _outside;
  }
  Cell& CellAt(int row, int column) { return _cells[row * ColCount + column]; }
  template <class T>
  void Put(Ref<T> Cell::* layer, int row, int column, const Ref<T>& object);
  template <class T>
  void Destroy(Ref<T> Cell::* layer, Ref<T> object, float delay);
  template <class T>
  std::vector<Ref<T>> AllOf(Ref<T> Cell::* layer) const;
  template <class Test>
  Pieces PiecesWhere(Test test) const;
  template <class Test>
  Slots VisibleSlotsWhere(Test test) const;
  Pieces GetPieces(std::type_index pieceClass) const;
  void AddCell(int row, int column, PieceList& pieces, SlotList* slots) const;
  void AddRay(int row, int column, Side side, PieceList& pieces, SlotList* slots) const;

  Task<bool> UpdateSlots();
  Task<bool> GravityWhenFree(Ref<Slot> slot);
  Task<bool> SpawnPieces(int unfillableSlotCount);
  void VisitSlot(int row, int column);

  std::vector<Cell> _cells;
  const Cell _outside;
  std::vector<Owner<Spawner>> _spawners;
};
