#pragma once

#include "Scripts/Board/Model/Levels/CellRecords.h"
#include "Scripts/Board/Model/Objects/BoardObject.h"

/// Base of what lies over the piece of a cell.
class AboveBoardBaseObject : public BoardObject {
  FIELDS(BoardObject)

 public:
  virtual void Init(Ref<Board> board, const AboveBoardPieceInfo& info);
  /// Takes it off the board.
  virtual void Matched(float visualDelay);
  /// Answers the seconds that the turn has to wait for this object.
  virtual float OnPostTurn() { return 0; }

  AboveBoardPieceInfo Info;

 protected:
  void OnActivated() override { UpdateSprite(); }
  virtual void UpdateSprite();
};
