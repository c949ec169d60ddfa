#pragma once

#include "Scripts/Board/Model/PieceKinds.h"

/// What all pieces of one kind have in common: a row of the one table of kinds.
struct PieceTraits {
  enum class Family { Plain, Bonus, Combo, ColorChanger, Special };
  /// A `Line` is one cell longer than the piece has layers.
  enum class Footprint { OneCell, TwoCells, TwoByTwo, Line };
  /// Which groups hit the piece when they are cleared next to it.
  enum class HitByNeighbours { Never, AnyColor, OwnColor };

  /// Any number has an answer, also one that names no kind.
  static PieceTraits Of(BoardPieceType kind);

  BoardPieceType kind = BoardPieceType::Gem;
  Family family = Family::Special;
  Footprint footprint = Footprint::OneCell;
  HitByNeighbours hitByNeighbours = HitByNeighbours::Never;
};
