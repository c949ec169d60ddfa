#pragma once

#include <span>
#include <string>
#include <string_view>

#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"

/// One kind of piece as a designer places it. Its template follows from the record, by
/// Content/Data/BoardPieceContent.json, and the template names the class.
struct PlacedKind {
  /// What a record's `Layer` may be; for some kinds it is an id, a priority or a number of sides.
  struct Layers {
    int usual = 1, least = usual, most = usual;
  };
  enum Flag {
    Falls = 1 << 0,
    Matches = 1 << 1,
    OneColor = 1 << 2,
    TwoColors = 1 << 3,
    Hangs = 1 << 4,  ///< its second cell is below it, unless it is turned
    Turns = 1 << 5,
    HoldsOne = 1 << 6,
    HoldsFour = 1 << 7,
    // Without one of the next three, a piece counts once for its goal.
    CountsLayers = 1 << 8,
    CountsNever = 1 << 9,
    Stays = 1 << 10,      ///< never leaves the board, and gives what it gives for ever
    OpensCage = 1 << 11,  ///< passes its hits on to a cage over it
  };

  bool Has(int anyOf) const { return (flags & anyOf) != 0; }

  std::string_view token;
  BoardPieceType type;
  std::string_view contentId;  ///< "{0}" stands for the layer, "{1}" for the colour
  Layers layers;
  int flags = 0;
};

/// Pieces as words; Content/Sketches/README.md tells how they are spelt.
namespace PieceTokens {

std::span<const PlacedKind> Kinds();
/// Null if the type is never placed.
const PlacedKind* KindOf(const BoardPieceInfo& piece);
bool IsOfKindThat(const BoardPieceInfo& piece, int hasAnyOf);
/// The id of the piece as a goal.
std::string ContentIdOf(const BoardPieceInfo& piece);

/// Throws std::invalid_argument if the text is no token.
BoardPieceInfo Read(std::string_view token);
/// Returns the name of a piece that has no token.
std::string Write(const BoardPieceInfo& piece);
/// Writes a piece that has only `layers` left.
std::string Write(const BoardPieceInfo& piece, int layers);

}  // namespace PieceTokens
