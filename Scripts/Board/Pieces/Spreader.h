#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"

/// Honey, which overtakes a neighbour after each turn in which none was cleared.
class Spreader : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  /// It has just overtaken its cell.
  void Spread() {}
};
