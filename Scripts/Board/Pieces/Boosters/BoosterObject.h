#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"

/// What a breaker puts over the tapped cell, neither visible nor in the grid. It has its effect
/// when the turn hits it, and then leaves.
class BoosterObject : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  using BoardBaseObject::Matched;
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;

 protected:
  virtual Task<> BoosterEffect(float delay) { return DoneTask(); }
  Ref<Slot> TappedSlot() const;
};
