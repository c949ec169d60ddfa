#pragma once

#include "Scripts/Board/Pieces/Boosters/Booster.h"

/// A booster of the bar. It puts its `BoosterObject` over the tapped cell and hands that to the
/// turn, in which it clears its cells.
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
