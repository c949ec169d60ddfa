#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Board/Model/CellRecords.h"
#include "Scripts/Board/Model/UniqueList.h"

class Board;

/// Takes the collectibles that come to stand on its cell.
class Collector : public Component {
  FIELDS(Component)

 public:
  void Init(Ref<Board> board, const CollectorInfo& info, int collectibleType);
  /// Those on its cell and stacked above, from the bottom.
  Pieces Collect() const;

  Ref<Board> GameBoard;
  CollectorInfo Info;
};
