#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Board/Model/Levels/CellRecords.h"
#include "Scripts/Board/Model/UniqueList.h"

class Animator;
class Board;
class SpriteRenderer;

/// Takes the collectibles that come to stand on its cell.
class Collector : public Component {
  FIELDS(Component, _contentID, _renderer, _animator)

 public:
  /// `collectibleType` is the layer of the collectibles that it is drawn for.
  void Init(Ref<Board> board, const CollectorInfo& info, int collectibleType);
  /// Those on its cell and stacked above, from the bottom.
  Pieces Collect() const;

  Ref<Board> GameBoard;
  CollectorInfo Info;

 private:
  std::string _contentID;
  Ref<SpriteRenderer> _renderer;
  Ref<Animator> _animator;
};
