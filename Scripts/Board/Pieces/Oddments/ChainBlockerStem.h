#pragma once

#include "Engine/Animation/Animator.h"
#include "Scripts/Board/Model/Directions.h"

/// The stem between two flowers of a chain. Hangs on one of them; its picture leads left.
class ChainBlockerStem : public Component {
  FIELDS(Component, _animator)

 public:
  void SetStemDirection(Direction direction);
  /// Neighbouring stems bend opposite ways. The cell is that of the flower on which the stem hangs.
  void SetStemCurve(Direction direction, int row, int column);
  /// Draws the stem back from the flower from which it leads in `direction`. Only the first call
  /// counts.
  void ShrinkEffect(Direction direction);

 private:
  Ref<Animator> _animator;
  Direction _direction = Direction::Left;
  bool _isShrinking = false;
};
