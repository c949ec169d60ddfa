#pragma once

#include <string_view>

#include "Scripts/Board/Model/PieceKinds.h"

class BoardBaseObject;

/// What a person who has met a kind of piece knows of it: a row of the careful player's table.
/// Which groups reach it at all is in `PieceTraits`; how it counts for its goal, whether it ever
/// leaves and what it does under a cage, in `PlacedKind`.
struct PieceLore {
  enum Flag {
    Deaf = 1 << 0,        ///< no hit changes it
    BlastOnly = 1 << 1,   ///< groups next to it do nothing
    NeedsARun = 1 << 2,   ///< its first hits are lost unless the others follow
    OpensAgain = 1 << 3,  ///< when it takes no hit now, it will with the next move
  };

  /// Null for a kind that nobody places.
  static const PieceLore* Of(BoardPieceType kind);
  bool Has(Flag flag) const { return (flags & flag) != 0; }
  bool Takes(BoardBaseObject& piece, BoardPieceColor color) const {
    return !takes || takes(piece, color);
  }

  BoardPieceType kind;
  int flags = 0;
  /// What a hit is worth whatever the goals are, in pieces of a wanted colour; less than nothing
  /// where it litters the board.
  float worth = 0;
  /// The goal that it makes or sets free, beside what its record holds; "{0}" is its colour.
  std::string_view brings;
  /// Whether it takes a hit now: by a group of that colour, or with `NoColor` by a blast.
  bool (*takes)(BoardBaseObject& piece, BoardPieceColor color) = nullptr;
};
