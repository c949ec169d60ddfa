#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"

/// Honey. Covers a neighbour after each turn in which no honey was cleared.
class Spreader : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  using BoardBaseObject::Matched;
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;
  /// Shows how the honey covers its cell.
  void Spread();
};
