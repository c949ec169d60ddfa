#pragma once

#include "Scripts/Board/Model/Levels/CellRecords.h"
#include "Scripts/Board/Model/Objects/BoardObject.h"

/// Base of objects over the piece of a cell.
class AboveBoardBaseObject : public BoardObject {
  FIELDS(BoardObject)

 public:
  virtual void Init(Ref<Board> board, const AboveBoardPieceInfo& info);
  /// Removes the object.
  virtual void Matched(float visualDelay);
  /// Returns the seconds that the turn must wait.
  virtual float OnPostTurn() { return 0; }

  AboveBoardPieceInfo Info;

 protected:
  void OnActivated() override { UpdateSprite(); }
  virtual void UpdateSprite();
};
