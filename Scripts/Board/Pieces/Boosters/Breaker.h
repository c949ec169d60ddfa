#pragma once

#include "Scripts/Board/Pieces/Boosters/Booster.h"

/// A booster of the bar. Puts its `BoosterObject` over the tapped cell and has the turn hit it.
class Breaker : public Booster {
 public:
  using Booster::Booster;
  static bool IsKind(BoosterType type);

  /// Takes exactly one target.
  Task<bool> ExecuteBooster(Pieces targets, BoardCoordinates cell) override;
  bool AffectedByBooster(BoardBaseObject& piece) const override;

 private:
  Ref<BoardBaseObject> CreateBoosterPiece(const BoardBaseObject& target,
                                          BoardCoordinates cell) const;
};
