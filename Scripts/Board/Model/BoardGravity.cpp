// The refill: pieces fall, spawners add new ones.

#include <algorithm>

#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Levels/Level.h"
#include "Scripts/Board/Model/Objects/AboveBoardBaseObject.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Model/Spawner.h"

namespace {

/// No board needs more steps to fill, unless its portals form a ring.
constexpr int MostSteps = 1000;

/// If all spawners are special, the last one, whose tables the board then uses.
std::optional<SpawnerInfo> LeadingSpawner(const BoardProfile& board) {
  std::optional<SpawnerInfo> last;
  for (const SpawnerInfo& spawner : board.Spawners.All()) {
    if (!board.Slots.At(spawner.Row, spawner.Column)) continue;
    if (!spawner.IsSpecial) return std::nullopt;
    last = spawner;
  }
  return last;
}

}  // namespace

void Board::SetBoardSpawnParameters(const BoardProfile& bp) {
  std::optional<SpawnerInfo> leader = LeadingSpawner(bp);
  SetColorProb(leader ? leader->ColorWeights : bp.ColorWeights);
  BoardSpawnQueue.assign(bp.SpawnQueue.begin(), bp.SpawnQueue.end());
  PresetSpawnCumulativeProb = CumulativeSpawnProb(leader ? leader->PresetPieceSpawnPercentage
                                                         : bp.PresetPieceSpawnPercentage);
}

void Board::SetColorProb(std::span<const float> colorWeights) {
  std::optional<ColorProb> table = CumulativeColorProb(colorWeights);
  if (!table) DebugLog::LogError("All color weights are set to 0, will reset to 1");
  BoardColorCumulativeProb = table.value_or(FlatColorProb());
}

Ref<Spawner> Board::AddSpawner(const SpawnerInfo& info) {
  if (!At(info.Row, info.Column).slot) return nullptr;
  _spawners.push_back(Make<Spawner>(*this, info));
  return CellAt(info.Row, info.Column).spawner = _spawners.back();
}

Ref<Spawner> Board::GetSpawner(int row, int column) const { return At(row, column).spawner; }

Task<> Board::UpdateBoard(int unfillableSlotsCount) {
  for (int step = 0; step < MostSteps; ++step) {
    bool moved = co_await UpdateSlots();
    bool spawned = co_await SpawnPieces(unfillableSlotsCount);
    if (!moved && !spawned) co_return;
    co_await NextFrame();
  }
  DebugLog::LogError("The board does not come to rest; do its portals form a ring?");
}

// Lower rows go first, so a whole column moves down within one step.
Task<bool> Board::UpdateSlots() {
  // Skips pieces that lie on three others, as most do: they cannot move.
  auto isSupported = [this](const Slot& slot) {
    return !slot.Tunnel && std::ranges::all_of(std::array{-1, 0, 1}, [&](int aside) {
      const Cell& below = At(slot.Info.Row - 1, slot.Info.Column + aside);
      return !below.slot || (below.piece && !below.slot->PassThrough);
    });
  };
  bool moved = false;
  std::vector<Task<bool>> waiting;
  for (const Cell& cell : _cells) {
    if (!cell.slot) continue;
    if (cell.slot->IsLocked())
      waiting.push_back(GravityWhenFree(cell.slot));
    else if (cell.piece && !isSupported(*cell.slot))
      moved |= cell.slot->GravityOrFill();
  }
  if (waiting.empty()) co_return moved;
  // A cage that closes during the wait lets pieces slide that were handled before.
  auto isBlocked = [](const Cell& cell) { return cell.slot && cell.slot->IsBlocked; };
  auto blocked = std::ranges::count_if(_cells, isBlocked);
  for (const Task<bool>& step : waiting) moved |= co_await step;
  co_return moved || std::ranges::count_if(_cells, isBlocked) > blocked;
}

Task<bool> Board::GravityWhenFree(Ref<Slot> slot) {
  co_await Until([&slot] { return !slot->IsLocked(); });
  co_return slot->GravityOrFill();
}

Task<bool> Board::SpawnPieces(int unfillableSlotCount) {
  EmptySlotCount = GetEmptySlotsCount() - unfillableSlotCount;
  CollectibleCount = GetBoardCollectibleCount() + GetHiddenCollectibleCount();
  bool spawned = false;
  for (const Cell& cell : _cells) {
    while (cell.spawner && cell.spawner->MustWait()) co_await NextFrame();
    if (cell.spawner) spawned |= cell.spawner->Spawn();
  }
  co_return spawned;
}

void Board::BlockSlot(int row, int column) {
  const Cell& cell = At(row, column);
  if (!cell.slot) return;
  cell.slot->IsBlocked = true;
  CalcAllSlotsReachabilities();
}

void Board::UnblockSlot(int row, int column) {
  const Cell& cell = At(row, column);
  if (!cell.slot || (cell.above && cell.above->Info.Type == BoardPieceType::BonusCreator)) return;
  cell.slot->IsBlocked = false;
  CalcAllSlotsReachabilities();
}

void Board::CalcAllSlotsReachabilities() {
  for (const Cell& cell : _cells) {
    if (cell.slot) cell.slot->PathToSpawner = false;
  }
  for (const Owner<Spawner>& spawner : _spawners)
    VisitSlot(spawner->Info.Row, spawner->Info.Column);
}

void Board::VisitSlot(int row, int column) {
  Slot* slot = At(row, column).slot.OrNull();
  if (!slot || slot->IsBlocked || slot->PathToSpawner) return;
  slot->PathToSpawner = true;
  if (slot->Tunnel && !slot->Tunnel->IsOutlet)
    return VisitSlot(slot->Tunnel->TunneledRow, slot->Tunnel->TunneledColumn);
  Gravity gravity = slot->Info.GravityDirection;
  VisitSlot(row + GravityUtils::OffsetRow(gravity), column + GravityUtils::OffsetCol(gravity));
}

bool Board::CheckAnyPieceMoving() const {
  return std::ranges::any_of(_cells,
                             [](const Cell& cell) { return cell.piece && cell.piece->IsMoving; });
}

bool Board::CheckAnySlotLocked() const {
  return std::ranges::any_of(_cells,
                             [](const Cell& cell) { return cell.slot && cell.slot->IsLocked(); });
}
