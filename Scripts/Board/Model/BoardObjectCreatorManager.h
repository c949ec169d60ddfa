#pragma once

#include <functional>
#include <vector>

#include "Engine/Core/Counted.h"
#include "Engine/Math/Vector.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"
#include "Scripts/Board/Model/UniqueList.h"

class Board;
class BoardManager;

/// A piece's request for new pieces on the board.
struct CreatedObjectInfo {
  Vector3 originPosition;  ///< where their flight begins
  BoardPieceInfo Info;
  int Count = 1;
  float Delay = 0;
  bool CreateAtOrigin = false;  ///< the first piece goes to the cell in `Info`
  float MoveDuration = -1;      ///< -1 for the usual one
  bool SkipAnimation = false;
  std::function<void(Ref<BoardBaseObject>)> OnPlaced;
};

/// Places the pieces that a turn has released, each on a cell of its own.
class BoardObjectCreatorManager : public Counted {
 public:
  BoardObjectCreatorManager(Ref<BoardManager> manager, Ref<Board> gameBoard)
      : _manager(std::move(manager)), _gameBoard(std::move(gameBoard)) {}

  Task<> CreatePendingPieces();

  std::vector<CreatedObjectInfo> CreatedPieces;

 private:
  struct Candidates {
    Slots gems, empty, forCollectibles;
    void Take(const Slots& taken);
  };

  Candidates FindCandidates(const std::vector<CreatedObjectInfo>& requests) const;
  bool IsPending(const Ref<BoardBaseObject>& piece) const;
  Ref<Slot> ChooseSlot(const Candidates& candidates, const BoardPieceInfo& info) const;
  Ref<Slot> GetQualifiedSlot(const Slots& slots, const BoardPieceInfo& info) const;
  Ref<Slot> GetCollectibleQualifiedSlot(const Slots& slots) const;
  Task<> Place(CreatedObjectInfo request, BoardPieceInfo info, Vector3 from);

  Ref<BoardManager> _manager;
  Ref<Board> _gameBoard;
};
