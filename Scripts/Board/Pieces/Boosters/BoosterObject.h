#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"

/// What a breaker puts over the tapped cell. It is neither seen nor in the grid: hit by the turn,
/// it has its effect and leaves.
class BoosterObject : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  using BoardBaseObject::Matched;
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;

 protected:
  virtual Task<> BoosterEffect(float delay) { return DoneTask(); }
  Ref<Slot> TappedSlot() const;
};
