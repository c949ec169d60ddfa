#pragma once

#include <optional>

#include "Engine/Core/Counted.h"
#include "Scripts/Board/Model/Levels/CellRecords.h"

class Board;
class BoardSessionManager;
class Slot;
class SpawnerBlocker;

/// Refills its cell whenever gravity has emptied it. Made by `Board::AddSpawner`.
class Spawner : public Counted {
 public:
  Spawner(Board& board, const SpawnerInfo& info);

  void SetAsCollectibleSpawner(int type) { _collectibleType = type; }
  bool IsCollectibleSpawner() const { return _collectibleType.has_value(); }
  /// Whether the free cell is locked.
  bool MustWait() const;
  /// False if there is no room or no piece could be made.
  bool Spawn();

  SpawnerInfo Info;
  Ref<::SpawnerBlocker> SpawnerBlocker;

 private:
  /// None if there is no room.
  Ref<Slot> GetSlotToSpawnAt() const;
  BoardPieceInfo NextPiece();
  BoardPieceInfo PlainPiece() const;
  bool HasRoomFor(const BoardPieceInfo& piece) const;
  std::optional<BoardPieceInfo> NextPresetPiece();
  bool CanSpawnCollectible() const;
  const ColorProb& Colors() const;

  Board& _board;
  Ref<BoardSessionManager> _session;
  std::optional<ColorProb> _ownColorProb;
  SpawnTable _spawnTable;
  std::optional<int> _collectibleType;
  int _spawnCount = 0;  // since the last periodic piece
};
