#pragma once

#include "Engine/Animation/Animator.h"
#include "Scripts/Board/Model/Directions.h"

/// The stem between two flowers of a chain. It hangs on one of them, and is drawn leading left.
class ChainBlockerStem : public Component {
  FIELDS(Component, _animator)

 public:
  void SetStemDirection(Direction direction);
  /// Neighbouring stems bend opposite ways; the cell is that of the flower on which it hangs.
  void SetStemCurve(Direction direction, int row, int column);
  /// It draws back from the flower for which it leads in that direction; only the first call
  /// counts.
  void ShrinkEffect(Direction direction);

 private:
  Ref<Animator> _animator;
  Direction _direction = Direction::Left;
  bool _isShrinking = false;
};
