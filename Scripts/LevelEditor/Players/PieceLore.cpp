/*
 * Keeps a constant table of what hits do to each listed kind of piece, along with the tests that
 * its rows point to. A test gets the live piece and a colour and answers for that moment, so the
 * answer can change as the piece loses colours or switches on and off. Blasts pass the colour
 * tests whatever the piece still lacks, but the tests of an on/off state hold for blasts and
 * groups alike. A row without a test takes any hit.
 */
#include "Scripts/LevelEditor/Players/PieceLore.h"

#include <algorithm>

#include "Scripts/Board/Pieces/Colors/ColorWheelBlocker.h"
#include "Scripts/Board/Pieces/Colors/DualColorMovableBlocker.h"
#include "Scripts/Board/Pieces/Colors/TwoByTwoColorWheel.h"
#include "Scripts/Board/Pieces/Dyes/ColorImprintBlocker.h"
#include "Scripts/Board/Pieces/Sweets/LighthouseBlocker.h"
#include "Scripts/Board/Pieces/Sweets/OnOffBlocker.h"

namespace {

// `NoColor` is the mark of a blast, so a group must not be asked about with it, or it would pass
// every colour test.
bool IsBlast(BoardPieceColor color) { return color == BoardPieceColor::NoColor; }

// The colour is read from the piece at each call, so a piece whose record changes colour is judged
// by the present one.
bool ItsColor(BoardBaseObject& piece, BoardPieceColor color) {
  return IsBlast(color) || color == piece.Info.Color;
}

/// For a piece that says which colours it still lacks.
template <class Kind, bool (Kind::*Lacks)(BoardPieceColor) const>
bool ColorItLacks(BoardBaseObject& piece, BoardPieceColor color) {
  const Kind* asked = piece.As<Kind>();
  // A blast passes before the cast matters. For a group, the null test must come before the member
  // call, and a piece of another class refuses it.
  return IsBlast(color) || (asked && (asked->*Lacks)(color));
}

// Each of these is a pointer to a plain function, with the class and its question fixed as
// template arguments. That is why they fit the `takes` field, which could not hold a lambda with
// captures.
constexpr auto UnlitColor = ColorItLacks<ColorWheelBlocker, &ColorWheelBlocker::HasUnlitSegment>;
constexpr auto MissingColor = ColorItLacks<TwoByTwoColorWheel, &TwoByTwoColorWheel::Misses>;
constexpr auto StandingHalf =
    ColorItLacks<DualColorMovableBlocker, &DualColorMovableBlocker::HasHalf>;

bool ImprintedColor(BoardBaseObject& piece, BoardPieceColor color) {
  const auto* imprint = piece.As<ColorImprintBlocker>();
  // While the imprint is blank, a group of any colour will do; afterwards just its own colour or a
  // blast.
  return ItsColor(piece, color) || (imprint && imprint->IsBlank());
}

bool WhileDark(BoardBaseObject& piece, BoardPieceColor) {
  const auto* lighthouse = piece.As<LighthouseBlocker>();
  // The colour is ignored, so once the piece is on, even a blast does nothing. A failed cast also
  // means no, unlike in the colour tests, where a blast still passes.
  return lighthouse && !lighthouse->IsOn;
}

bool WhileOpen(BoardBaseObject& piece, BoardPieceColor) {
  const auto* blocker = piece.As<OnOffBlocker>();
  // This is the reverse of `WhileDark`: hits count while the piece is on. Its row also has
  // `OpensAgain`, since a refusal holds just for now.
  return blocker && blocker->IsOn;
}

}  // namespace

// Rows fill the fields in the order of their declaration, so moving a field in the struct means
// rewriting the table. What a row leaves out keeps its default: `{Gem}` has no flags, is worth 0
// and takes any hit. `ColorWheel` has to spell out 0, 3 and an empty goal to reach its test; its
// hit is worth 3, from a blast or from a group whose colour has an unlit segment. The table is
// static, so the returned pointers stay valid and may be kept.
const PieceLore* PieceLore::Of(BoardPieceType kind) {
  using enum BoardPieceType;
  // clang-format off
  static constexpr PieceLore Table[] = {
      {Gem}, {HMatchFour}, {VMatchFour}, {MatchL}, {MatchFive}, {MatchSix},
      {MultiLayeredBlocker},
      {Collectible,                Deaf},

      // Pieces that ask for colours.
      {ColorMatchable,             0,                    0.5,  "", ItsColor},
      {DualColorMovable,           0,                    0.5,  "", StandingHalf},
      {ColorChangingBlocker},
      {ColorChangingImmovable,     0,                    0.5,  "", ItsColor},
      {ColorWheel,                 0,                    3,    "", UnlitColor},
      {TwoByTwoColorWheel,         0,                    2.5,  "", MissingColor},
      {TwoByTwoColorImmovable,     0,                    1.5,  "", ItsColor},
      {GemCollector,               Deaf},

      // Sweets.
      {LighthouseBlocker,          0,                    0,    "", WhileDark},
      {OnOffImmovable,             OpensAgain,           0.5,  "", WhileOpen},
      {Spreader,                   0,                    1.5},
      {SpreaderBase,               Deaf},
      {PlusMovesBlocker,           0,                    8},
      {InfiniteBlocker},
      {MultiHit,                   NeedsARun},
      {ChocolateFountain,          0,                    -0.5, "CHOCOLATE_BLOCKER"},
      {ChocolateBlocker},
      {TwoByTwoFragmentBlocker,    0,                    0,    "FRAGMENT_BLOCKER"},
      {TwoSlotFragmentBlocker,     0,                    0,    "FRAGMENT_BLOCKER"},
      {OneByOneFragmentBlocker},
      {TwoByTwoImmovable},
      {Retracting},
      {TwoSlotImmovable},

      // Pieces that make or change others.
      {ObjectCreator},
      {TwoByTwoCollectibleCreator, 0,                    0,    "COLLECTIBLE_PIECE"},
      {MovableCreator,             0,                    -0.5, "MOVABLE_CREATOR_CREATED_PIECE"},
      {MovableCreatorCreatedPiece},
      {TwoSlotGemCreator,          0,                    0,    "{0}_PIECE"},
      {TwoSlotColorChangerCreator, 0,                    0,    "COLOR_CHANGING_BLOCKER"},
      {ObjectiveSeekerCreator,     0,                    2},
      {BonusMovable,               0,                    1.5},
      {TwoSlotColorImprintMovable, 0,                    0.5,  "", ImprintedColor},
      {ColorImprintMovable,        0,                    0,    "", ImprintedColor},
      {MovableColorConverter,      0,                    1.5},

      // Boxes, and the rest of the kitchen.
      {QuadBlocker,                0,                    0.5},
      {TwoByTwoReverseBlocker,     Deaf},
      {ReverseBlockerKey,          0,                    0.5,  "2X2_REVERSE_BLOCKER"},
      {TwoByTwoShowcaseBlocker},
      {FrostImmovable},
      {FrostBerry},
      {ChainBlocker,               NeedsARun,            0.5},
      {ImmovableMovable,           0,                    0,    "1LAYERED_MOVABLE_BLOCKER"},
      {BreakerOnlyImmovable,       BlastOnly,            1},
      {PassThroughBlocker},
      {TwoByTwoObjectCreator,      0,                    1.5,  "MATCH_L_PIECE"},
  };
  // clang-format on
  const PieceLore* row = std::ranges::find(Table, kind, &PieceLore::kind);
  // The search stops at the first row of a kind, so a second row for it would have no effect.
  // Callers must test for null, as `MoveForecast` does.
  return row == std::end(Table) ? nullptr : row;
}
