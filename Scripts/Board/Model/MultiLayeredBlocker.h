#pragma once

#include "Scripts/Board/Model/BoardBaseObject.h"

/// Base of blockers that lose one layer with each move that hits them.
class MultiLayeredBlocker : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  int CurrentLayer() const { return _currentLayer; }

 protected:
  int _currentLayer = 0;
};
