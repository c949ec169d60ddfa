#pragma once

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"

/// A blocker that no hit breaks.
class BaseBlocker : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  using BoardBaseObject::Matched;
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override;

 protected:
  void OnActivated() override {}
};
