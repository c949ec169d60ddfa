#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"

/// Honey, which overtakes a neighbour after each turn in which none was cleared.
class Spreader : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  using BoardBaseObject::Matched;
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  /// It has just overtaken its cell.
  void Spread();
};
