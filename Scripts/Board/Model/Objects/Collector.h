#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Board/Model/Levels/CellRecords.h"
#include "Scripts/Board/Model/UniqueList.h"

class Animator;
class Board;
class SpriteRenderer;

/// Takes the collectibles that come to stand on its cell.
class Collector : public Component {
  FIELDS(Component, _contentID, _renderer, _animator, _arrow, _lowerEdge, _upperEdge)

 public:
  /// `collectibleType` is the layer of the collectibles that it is drawn for.
  void Init(Ref<Board> board, const CollectorInfo& info, int collectibleType);
  /// Those on its cell and stacked above, from the bottom.
  Pieces Collect() const;

  Ref<Board> GameBoard;
  CollectorInfo Info;

 private:
  /// At the top of a column only climbers come to it.
  bool IsAtTop() const;

  std::string _contentID;
  Ref<SpriteRenderer> _renderer;
  Ref<Animator> _animator;
  Ref<SceneObject> _arrow;
  float _lowerEdge = 0, _upperEdge = 0;  // its heights
};
