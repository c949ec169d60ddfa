#pragma once

#include "Scripts/Board/Pieces/Boosters/Booster.h"

/// A booster that the board uses by itself: bonus pieces fly in and take the places of plain ones.
class ReplacementBooster : public Booster {
 public:
  using Booster::Booster;
  static bool IsKind(BoosterType type);

  /// Needs no target. Ends when all its pieces have landed. False if one found no place.
  Task<bool> ExecuteBooster(Pieces targets, BoardCoordinates cell) override;
};
