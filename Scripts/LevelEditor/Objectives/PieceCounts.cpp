/*
 * Counts the pieces of a board for the buttons of the objectives panel. One, Layers and
 * TwoLayersMovable give the amount of a single piece, Fixed limits such a function to immovable
 * pieces, and Sum adds the amounts over the board. They are combined as template arguments, so a
 * table entry needs only a plain function pointer. Pieces behind the board have their own type and
 * list, and thus their own loop.
 */
#include "Scripts/LevelEditor/Objectives/PieceCounts.h"

namespace {

template <BoardPieceType Type>
int One(const BoardPieceInfo& piece) {
  // The comparison converts to 1 or 0, so the sum is a number of pieces, not of layers.
  return piece.Type == Type;
}

template <BoardPieceType Type>
int Layers(const BoardPieceInfo& piece) {
  return piece.Type == Type ? piece.Layer : 0;
}

template <int (*Amount)(const BoardPieceInfo&)>
int Fixed(const BoardPieceInfo& piece) {
  // For an immovable blocker of 3 layers and a movable one of 2, the sum of Fixed layers is 3.
  return piece.IsMovable ? 0 : Amount(piece);
}

int TwoLayersMovable(const BoardPieceInfo& piece) {
  // Yields the layers, not 1: three such blockers give 6.
  return piece.IsMovable && piece.Layer == 2 ? Layers<BoardPieceType::MultiLayeredBlocker>(piece)
                                             : 0;
}

template <int (*Amount)(const BoardPieceInfo&)>
int Sum(const BoardProfile& board) {
  int sum = 0;
  for (const BoardPieceInfo& piece : board.BoardPieces.All()) sum += Amount(piece);
  return sum;
}

int AllBehindBoardLayers(const BoardProfile& board) {
  int sum = 0;
  for (const BehindBoardPieceInfo& piece : board.BehindBoardPieces.All()) sum += piece.Layer;
  return sum;
}

}  // namespace

std::span<const PieceCount> PieceCount::All() {
  using enum BoardPieceType;
  // clang-format off
  static constexpr PieceCount Table[] = {
      {"ImmovableBlockers",        "IMMOVABLE_BLOCKER",          Sum<Fixed<Layers<MultiLayeredBlocker>>>},
      {"TwoLayerMovableBlockers",  "2LAYERED_MOVABLE_BLOCKER",   Sum<TwoLayersMovable>},
      {"ObjectCreatorBlockers",    "OBJECT_CREATOR_BLOCKER",     Sum<One<ObjectCreator>>},
      {"ColorChangingBlockers",    "COLOR_CHANGING_BLOCKER",     Sum<One<ColorChangingBlocker>>},
      {"ColorImmovableBlockers",   "COLOR_IMMOVABLE_BLOCKER",    Sum<Fixed<One<ColorMatchable>>>},
      {"2x2Blockers",              "2X2_IMMOVABLE_BLOCKER",      Sum<Layers<TwoByTwoImmovable>>},
      {"DualColorMovableBlockers", "DUAL_COLOR_MOVABLE_BLOCKER", Sum<One<DualColorMovable>>},
      {"LighthouseBlockers",       "LIGHTHOUSE_BLOCKER",         Sum<One<LighthouseBlocker>>},
      {"BehindBoardBlockers",      "JELLY_BLOCKER",              AllBehindBoardLayers},
      {"ChainBlockers",            "CHAIN_BLOCKER",              Sum<One<ChainBlocker>>},
  };
  // clang-format on
  return Table;
}
