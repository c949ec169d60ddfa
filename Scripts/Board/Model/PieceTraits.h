#pragma once

#include "Scripts/Board/Model/PieceKinds.h"

/// What all pieces of one kind have in common: a row of the table in `PieceTraits.cpp`.
struct PieceTraits {
  enum class Family { Plain, Bonus, Combo, ColorChanger, Special };
  /// A `Line` is one cell longer than the piece has layers.
  enum class Footprint { OneCell, TwoCells, TwoByTwo, Line };
  /// Which groups beside the piece hit it.
  enum class HitByNeighbours { Never, AnyColor, OwnColor };

  /// Accepts any number, even one that is not a kind.
  static PieceTraits Of(BoardPieceType kind);

  BoardPieceType kind = BoardPieceType::Gem;
  Family family = Family::Special;
  Footprint footprint = Footprint::OneCell;
  HitByNeighbours hitByNeighbours = HitByNeighbours::Never;
};
