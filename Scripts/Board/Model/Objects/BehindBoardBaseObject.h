#pragma once

#include "Scripts/Board/Model/Levels/CellRecords.h"
#include "Scripts/Board/Model/Objects/BoardObject.h"

struct BoardStateEvent;

/// Base of objects under the piece of a cell, which break when it is cleared.
class BehindBoardBaseObject : public BoardObject {
  FIELDS(BoardObject)

 public:
  virtual void Init(Ref<Board> board, const BehindBoardPieceInfo& info);
  /// Removes the object.
  virtual Task<> Matched(float visualDelay);
  virtual void OnPieceEntered() {}
  int CurrentLayer() const { return _currentLayer; }

  BehindBoardPieceInfo Info;

 protected:
  int _currentLayer = 0;
};

/// An object that loses a layer with each move that hits it.
class MLayeredBehindBoardBaseBlocker : public BehindBoardBaseObject {
  FIELDS(BehindBoardBaseObject)

 public:
  void Init(Ref<Board> board, const BehindBoardPieceInfo& info) override;
  Task<> Matched(float visualDelay) override;

 protected:
  void OnActivated() override;
  /// Called before a layer breaks.
  virtual void MatchEffect(float delay) {}
  bool TakesHit() const { return !IsDestroyed && !_matchedForThisTurn; }

 private:
  void OnBoardState(const BoardStateEvent& event);
};
