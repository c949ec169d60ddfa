#pragma once

#include "Scripts/Board/Model/BoardBaseObject.h"

/// A piece that no hit breaks: it has to be brought down to a collector.
class Collectible : public BoardBaseObject {
  FIELDS(BoardBaseObject)

 public:
  /// A collector has taken it, as the given one, counted from 1, of those taken together.
  virtual Task<> Collected(int indexOfCollected, int totalCollected);
  void ForceIdle();
  void AddToScrim();
};
