#pragma once

#include "Engine/Scene/SceneObject.h"
#include "Scripts/Board/Model/Levels/CellRecords.h"
#include "Scripts/Board/Model/UniqueList.h"

class Animator;
class Board;
class SpriteRenderer;

/// Takes the collectibles that reach its cell.
class Collector : public Component {
  FIELDS(Component, _contentID, _renderer, _animator, _arrow, _lowerEdge, _upperEdge)

 public:
  /// `collectibleType` is the `Layer` of the collectibles for which it is drawn.
  void Init(Ref<Board> board, const CollectorInfo& info, int collectibleType);
  /// The collectibles on its cell and above it, from the bottom.
  Pieces Collect() const;

  Ref<Board> GameBoard;
  CollectorInfo Info;

 private:
  /// Only climbing collectibles reach the top of a column.
  bool IsAtTop() const;

  std::string _contentID;
  Ref<SpriteRenderer> _renderer;
  Ref<Animator> _animator;
  Ref<SceneObject> _arrow;
  float _lowerEdge = 0, _upperEdge = 0;  // its heights
};
