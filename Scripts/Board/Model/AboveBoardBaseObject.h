#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Board/Model/CellRecords.h"

class Board;

/// Base of what lies over the piece of a cell.
class AboveBoardBaseObject : public Component {
  FIELDS(Component, _contentID)

 public:
  virtual void Init(Ref<Board> board, const AboveBoardPieceInfo& info);
  virtual void Matched(float visualDelay);
  /// Answers the seconds that the turn has to wait for this object.
  virtual float OnPostTurn() { return 0; }

  AboveBoardPieceInfo Info;

 protected:
  std::string _contentID;
};
