#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Board/Model/CellRecords.h"

class Board;

/// Base of what lies under the piece of a cell, and breaks when that is cleared.
class BehindBoardBaseObject : public Component {
  FIELDS(Component, _contentID)

 public:
  virtual void Init(Ref<Board> board, const BehindBoardPieceInfo& info);
  virtual Task<> Matched(float visualDelay);
  virtual std::string GetObjectiveName() const { return _contentID; }
  int CurrentLayer() const { return _currentLayer; }

  Ref<Board> GameBoard;
  BehindBoardPieceInfo Info;
  bool IsDestroyed = false;

 protected:
  std::string _contentID;
  int _currentLayer = 0;
};
