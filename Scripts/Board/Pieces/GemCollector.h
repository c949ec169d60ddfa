#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"

/// Fills up with the pieces of its colour that are cleared.
class GemCollector : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  /// The board is lifted above the darkened screen, or put back.
  void HandleFluidScrim(bool addToScrim) {}
};
