#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"

/// A house of four cells from which collectibles jump out.
class TwoByTwoCollectibleCreator : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  /// Its figures take their resting pose.
  void ForceIdle() {}

  int CollectibleCount = 0;  ///< still inside
};
