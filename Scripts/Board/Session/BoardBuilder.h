#pragma once

#include <vector>

#include "Scripts/Board/Model/Levels/Level.h"
#include "Scripts/Board/Session/BoardEvents.h"

class Board;
class BoardManager;

/// Fills the manager's new, empty board with what a level's record describes, and lays it out.
/// Leaves out what has no template. The order of the steps decides which random colour each piece
/// gets.
class BoardBuilder {
 public:
  BoardBuilder(BoardManager& manager, const BoardProfile& profile);

  /// False if cells or plain pieces cannot be made, or no order of the pieces has a move.
  bool Build();
  /// Raised after the event for the start of the level.
  const std::vector<LevelEvent>& EventsAfterStart() const { return _eventsAfterStart; }

  /// Neighbouring pairs of portals in groups of two or three, which share a colour.
  static std::vector<std::vector<PortalInfo>> GroupPortals(std::vector<PortalInfo> portals);

 private:
  void CreateCell(int row, int column);
  bool CreateSlot(const SlotInfo& info);
  void CreatePiece(const BoardPieceInfo& info);
  void CreateLargePiece(const BoardPieceInfo& info);
  void CreateBehindBoardPiece(const BehindBoardPieceInfo& info);
  void CreateAboveBoardPiece(const AboveBoardPieceInfo& info);
  void CreateSpawner(const SpawnerInfo& info);
  void CreatePortals();
  bool CreatePortalPair(const PortalInfo& info, int color, int shape);
  void CreateFan(const FanInfo& info);
  void RandomizeCollectibles();
  void CreateCollectors();
  bool EnsureFirstMove();

  BoardManager& _manager;
  Ref<Board> _board;
  const BoardProfile& _profile;
  std::vector<BoardPieceInfo> _delayedPieces;  // they cover cells that may not exist yet
  std::vector<LevelEvent> _eventsAfterStart;
};
