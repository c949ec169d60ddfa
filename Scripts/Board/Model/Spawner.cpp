#include "Scripts/Board/Model/Spawner.h"

#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Model/SpawnerBlocker.h"
#include "Scripts/Board/Session/BoardManager.h"

Spawner::Spawner(Board& board, const SpawnerInfo& info)
    : Info(info), _board(board), _session(BoardManager::Instance()->CurrentSession()) {
  if (info.IsSpecial && !info.IsPeriodic()) _ownColorProb = info.GetColorCumulativeProb();
  bool hasOwnPresets = info.IsSpecial || info.IsPeriodic();
  _spawnTable = hasOwnPresets ? info.GetSpawnCumulativeProb() : board.PresetSpawnCumulativeProb;
}

Ref<Slot> Spawner::GetSlotToSpawnAt() const {
  auto letsPass = [this](const Ref<Slot>& slot) {
    Ref<BoardBaseObject> piece = _board.GetPiece(*slot);
    return piece && piece->Info.Type == BoardPieceType::PassThroughBlocker;
  };
  Ref<Slot> slot = _board.GetSlot(Info.Row, Info.Column);
  if (letsPass(slot)) {
    Slots line = _board.GetSlotLine(Info.Row, Info.Column, Direction::Down);
    if (auto first = std::ranges::find_if_not(line, letsPass); first != line.end()) slot = *first;
  }
  return _board.GetPiece(*slot) || slot->Info.Invisible || slot->IsBlocked ? nullptr : slot;
}

bool Spawner::MustWait() const {
  Ref<Slot> slot = GetSlotToSpawnAt();
  return slot && slot->IsLocked();
}

bool Spawner::Spawn() {
  Ref<Slot> slot = GetSlotToSpawnAt();
  if (!slot) return false;
  Vector3 mouth = _board.GetSlot(Info.Row, Info.Column)->Object()->Position();
  BoardPieceInfo piece = PlacedAt(NextPiece(), slot->Info.Row, slot->Info.Column);
  if (!HasRoomFor(piece)) piece = PlacedAt(PlainPiece(), piece.Row, piece.Column);
  if (!BoardManager::Instance()->SpawnPieceOnBoard(piece, mouth)) return false;
  if (_board.EmptySlotCount > 0) --_board.EmptySlotCount;
  return true;
}

BoardPieceInfo Spawner::NextPiece() {
  if (!Info.IsPeriodic() && !_board.BoardSpawnQueue.empty()) {
    BoardPieceInfo queued = std::move(_board.BoardSpawnQueue.front());
    _board.BoardSpawnQueue.pop_front();
    return queued;
  }
  if (!Info.IsPeriodic() && CanSpawnCollectible()) {
    ++_board.CollectibleCount;
    return {.Layer = *_collectibleType,
            .Type = BoardPieceType::Collectible,
            .Color = BoardPieceColor::NoColor,
            .IsMatchable = false};
  }
  if (auto preset = NextPresetPiece()) return *preset;
  return PlainPiece();
}

BoardPieceInfo Spawner::PlainPiece() const {
  return {.Color = BoardPieceUtilities::SpawnRandomColor(Colors())};
}

bool Spawner::HasRoomFor(const BoardPieceInfo& piece) const {
  auto isFree = [this](const Ref<Slot>& slot) {
    return !_board.GetPiece(*slot) && !slot->IsBlocked;
  };
  return _board.HasCellsFor(piece) &&
         std::ranges::all_of(_board.GetSlotsForPieceToOccupy(piece), isFree);
}

std::optional<BoardPieceInfo> Spawner::NextPresetPiece() {
  if (_spawnTable.empty() || _session->IsLevelSucceed()) return std::nullopt;
  if (Info.IsPeriodic()) {
    if (++_spawnCount < Info.SpawnerBlockerRate) return std::nullopt;
    _spawnCount = 0;
    if (SpawnerBlocker) SpawnerBlocker->Activate();
    return _spawnTable.front().Key;
  }
  float draw = RandomNumberManager::Instance().GenerateFloat(true);
  for (const PresetSpawn& preset : _spawnTable) {
    if (preset.Value > draw) return preset.Key;
  }
  return std::nullopt;
}

// Collectibles only fill the last cell of a refill.
bool Spawner::CanSpawnCollectible() const {
  return IsCollectibleSpawner() && !_session->IsLevelSucceed() &&
         _session->Mode() == GameMode::Collection && _board.EmptySlotCount == 1 &&
         _board.CollectibleCount < _session->MaxAllowedCollectiblesOnBoard &&
         _board.CollectibleCount < _session->GetCollectibleTargetCount();
}

const ColorProb& Spawner::Colors() const {
  static const ColorProb flat = FlatColorProb();
  if (_session->IsLevelSucceed()) return flat;
  return _ownColorProb ? *_ownColorProb : _board.BoardColorCumulativeProb;
}
