#pragma once

#include <string_view>

#include "Scripts/Board/Model/PieceKinds.h"

class BoardBaseObject;

/// What the careful player knows of a kind of piece. `PieceTraits` tells which groups reach it;
/// `PlacedKind`, how it counts for its goal, whether it ever leaves and what it does under a cage.
struct PieceLore {
  enum Flag {
    Deaf = 1 << 0,        ///< no hit changes it
    BlastOnly = 1 << 1,   ///< groups next to it do nothing
    NeedsARun = 1 << 2,   ///< its first hits are lost unless the others follow
    OpensAgain = 1 << 3,  ///< if it takes no hit now, it will at the next move
  };

  /// Null if the kind is never placed.
  static const PieceLore* Of(BoardPieceType kind);
  bool Has(Flag flag) const { return (flags & flag) != 0; }
  bool Takes(BoardBaseObject& piece, BoardPieceColor color) const {
    return !takes || takes(piece, color);
  }

  BoardPieceType kind;
  int flags = 0;
  /// What a hit is worth besides the goals, in pieces of a wanted colour; negative if it litters
  /// the board.
  float worth = 0;
  /// The goal that the piece makes or frees, besides what its record holds; "{0}" is its colour.
  std::string_view brings;
  /// Whether it takes a hit now: by a group of that colour, or with `NoColor` by a blast.
  bool (*takes)(BoardBaseObject& piece, BoardPieceColor color) = nullptr;
};
