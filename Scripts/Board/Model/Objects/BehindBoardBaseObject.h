#pragma once

#include "Scripts/Board/Model/Levels/CellRecords.h"
#include "Scripts/Board/Model/Objects/BoardObject.h"

struct BoardStateEvent;

/// Base of what lies under the piece of a cell, and breaks when that is cleared.
class BehindBoardBaseObject : public BoardObject {
  FIELDS(BoardObject)

 public:
  virtual void Init(Ref<Board> board, const BehindBoardPieceInfo& info);
  /// Takes it off the board.
  virtual Task<> Matched(float visualDelay);
  /// A piece comes into its cell.
  virtual void OnPieceEntered() {}
  int CurrentLayer() const { return _currentLayer; }

  BehindBoardPieceInfo Info;

 protected:
  int _currentLayer = 0;
};

/// One that loses a layer with each move that hits it.
class MLayeredBehindBoardBaseBlocker : public BehindBoardBaseObject {
  FIELDS(BehindBoardBaseObject)

 public:
  void Init(Ref<Board> board, const BehindBoardPieceInfo& info) override;
  Task<> Matched(float visualDelay) override;

 protected:
  void OnActivated() override;
  /// Before the layer goes.
  virtual void MatchEffect(float delay) {}
  bool TakesHit() const { return !IsDestroyed && !_matchedForThisTurn; }

 private:
  void OnBoardState(const BoardStateEvent& event);
};
