#include "Scripts/LevelEditor/Tools/ToolOption.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Scripts/LevelEditor/Tools/ToolChoice.h"

namespace {

constexpr std::string_view AnyColor[] = {"RandomColor", "Red",   "Blue",  "Yellow",
                                         "Orange",      "Green", "Purple"};
constexpr ToolOption::List OneColor = ToolOption::List(AnyColor).subspan(1);
constexpr std::string_view TwoColors[] = {"Random", "R | B", "R | Y", "R | O", "R | G", "R | P",
                                          "B | Y",  "B | O", "B | G", "B | P", "Y | O", "Y | G",
                                          "Y | P",  "O | G", "O | P", "G | P"};
constexpr std::string_view Numbers[] = {"1", "2", "3", "4", "5", "6", "7", "8"};
constexpr std::string_view PlusMoves[] = {"1", "3", "5"};
constexpr std::string_view FourWays[] = {"Up", "Down", "Left", "Right"};

constexpr ToolOption::List From(int first, int last) {
  return ToolOption::List(Numbers).subspan(first - 1, last - first + 1);
}

template <NamedEnum E>
E Named(std::string_view name) {
  return ParseEnum<E>(name).value_or(E());
}

}  // namespace

std::span<const ToolOption> ToolOption::All() {
  using enum BoardPieceType;
  using enum BoardPieceDirection;
  constexpr unsigned Stands = PutsPiece, Sinks = PutsPiece | Falls,
                     Blasts = PutsPiece | Falls | Matches;
  // clang-format off
  static constexpr ToolOption Table[] = {
      {"Slot", "VisibleSlot"},
      {"Slot", "InvisibleSlot"},

      {"Piece", "NoPiece"},
      {"Piece", "Gem",        AnyColor, Gem,        1, Blasts | Spawns},
      {"Piece", "HMatchFour", {},       HMatchFour, 1, Blasts | Spawns},
      {"Piece", "VMatchFour", {},       VMatchFour, 1, Blasts | Spawns},
      {"Piece", "MatchL",     {},       MatchL,     1, Blasts | Spawns},
      {"Piece", "MatchFive",  AnyColor, MatchFive,  1, Blasts | Spawns},

      {"Blocker", "MLayeredImmovable",    From(1, 6), MultiLayeredBlocker,  0,  Stands},
      {"Blocker", "MLayeredMovable",      From(1, 2), MultiLayeredBlocker,  0,  Sinks | Spawns},
      {"Blocker", "Collectible",          {},         Collectible,          1,  Sinks | Spawns},
      {"Blocker", "Spreader",             {},         Spreader,             1,  Stands},
      {"Blocker", "SpreaderBase",         {},         SpreaderBase,         1,  Stands},
      {"Blocker", "ColorWheel",           From(5, 6), ColorWheel,           0,  Stands},
      {"Blocker", "ObjectCreator",        {},         ObjectCreator,        3,  Stands},
      {"Blocker", "ColorChangingBlocker", OneColor,   ColorChangingBlocker, 1,  Blasts | Spawns},
      {"Blocker", "ColorImmovable",       OneColor,   ColorMatchable,       1,  Stands},
      {"Blocker", "TwoByTwoImmovable",    {},         TwoByTwoImmovable,    10, Stands},

      {"Blocker2", "DualColorMovable",  TwoColors,  DualColorMovable,  1, Sinks | Spawns},
      {"Blocker2", "LighthouseBlocker", {},         LighthouseBlocker, 1, Stands},
      {"Blocker2", "ColorMovable",      OneColor,   ColorMatchable,    1, Sinks | Spawns},
      {"Blocker2", "PlusMovesBlocker",  PlusMoves,  PlusMovesBlocker,  0, Sinks | Spawns},
      {"Blocker2", "InfiniteBlocker",   {},         InfiniteBlocker,   1, Stands},
      {"Blocker2", "ChocolateFountain", {},         ChocolateFountain, 3, Stands},
      {"Blocker2", "MultiHitMovable",   From(2, 2), MultiHit,          0, Sinks},
      {"Blocker2", "1x2MLayerIM",       From(4, 4), TwoSlotImmovable,  0, Stands, Down},
      {"Blocker2", "2x1MLayerIM",       From(4, 4), TwoSlotImmovable,  0, Stands},

      {"Blocker3", "RetractingUp",       From(1, 8), Retracting,                 0, Stands, Up},
      {"Blocker3", "RetractingDown",     From(1, 8), Retracting,                 0, Stands, Down},
      {"Blocker3", "RetractingLeft",     From(1, 8), Retracting,                 0, Stands, Left},
      {"Blocker3", "RetractingRight",    From(1, 8), Retracting,                 0, Stands},
      {"Blocker3", "1x2ColorImprintM",   {},         TwoSlotColorImprintMovable, 3, Sinks, Down},
      {"Blocker3", "On/OffImmovable",    {},         OnOffImmovable,             1, Stands},
      {"Blocker3", "TwoByTwoObjCreator", {},         TwoByTwoObjectCreator,      5, Stands},
      {"Blocker3", "TwoByTwoFragment",   {},         TwoByTwoFragmentBlocker,    3, Stands},

      {"Blocker4", "2x2CollectCreator",   From(1, 3), TwoByTwoCollectibleCreator, 0, Stands},
      {"Blocker4", "BonusImmovable",      {},         ObjectiveSeekerCreator,     3, Stands},
      {"Blocker4", "ColorImprintMovable", {},         ColorImprintMovable,        2, Sinks},
      {"Blocker4", "1x1MovableCreator",   {},         MovableCreator,             1, Stands},
      {"Blocker4", "ClimbCollectible",    {},         Collectible,                2, Sinks},
      {"Blocker4", "GemCollector",        OneColor,   GemCollector,               1, Stands},
      {"Blocker4", "ChainBlocker",        {},         ChainBlocker,               1, Stands},
      {"Blocker4", "MColorConverter",     AnyColor,   MovableColorConverter,      3, Sinks | Spawns},

      {"Blocker5", "2x2ColorWheel",       {},         TwoByTwoColorWheel,      8, Stands},
      {"Blocker5", "GemCreator",          OneColor,   TwoSlotGemCreator,       2, Stands, Down},
      {"Blocker5", "QuadBlocker",         {},         QuadBlocker,             8, Stands},
      {"Blocker5", "ColossalCollectible", {},         Collectible,             3, Sinks, Down},
      {"Blocker5", "CCImmovable",         AnyColor,   ColorChangingImmovable,  1, Stands},
      {"Blocker5", "I/MBlocker",          {},         ImmovableMovable,        3, Stands},
      {"Blocker5", "PassThrough",         {},         PassThroughBlocker,      1, Stands},
      {"Blocker5", "2x2Showcase",         {},         TwoByTwoShowcaseBlocker, 5, Stands},
      {"Blocker5", "Frost",               From(1, 3), FrostImmovable,          0, Stands},
      {"Blocker5", "FrostBerry",          From(1, 3), FrostImmovable,          0, Stands},

      {"Blocker6", "ColorChangerCreator", {},         TwoSlotColorChangerCreator, 3, Stands, Down},
      {"Blocker6", "Reverse2x2",          From(1, 2), TwoByTwoReverseBlocker,     0, Stands},
      {"Blocker6", "ReverseKey",          From(1, 2), ReverseBlockerKey,          0, Sinks},
      {"Blocker6", "BonusMovable",        {},         BonusMovable,               4, Sinks},
      {"Blocker6", "2x2ColorImmovable",   OneColor,   TwoByTwoColorImmovable,     3, Stands},
      {"Blocker6", "BOImmovable",         {},         BreakerOnlyImmovable,       1, Stands},

      {"Jelly"},
      {"Spawner", "Regular"},
      {"Spawner", "Custom"},
      {"Spawner", "SpawnerBlocker"},
      {"Collector"},
      {"Portals"},
      {"Fans"},
  };
  // clang-format on
  return Table;
}

ToolOption::List ToolOption::Directions() const {
  return type == BoardPieceType::GemCollector ? List(FourWays) : List();
}

std::optional<BoardPieceInfo> ToolOption::Piece(const ToolChoice& choice) const {
  bool isComplete = (details.empty() || !choice.ThirdLevelMode.empty()) &&
                    (Directions().empty() || !choice.FourthLevelMode.empty());
  if (!(flags & PutsPiece) || !isComplete) return std::nullopt;
  BoardPieceInfo piece{.Layer = layer,
                       .Type = type,
                       .Color = BoardPieceColor::NoColor,
                       .IsMatchable = (flags & Matches) != 0,
                       .IsMovable = (flags & Falls) != 0,
                       .PieceDirection = direction};
  if (type == BoardPieceType::ChainBlocker) piece.Layer = choice.ChainBlockerIdentifier;
  if (layer == 0) ParseNumber(choice.ThirdLevelMode, piece.Layer);
  if (details.data() == TwoColors) {
    std::tie(piece.Color, piece.SecondaryColor) = ParseDualColor(choice.ThirdLevelMode);
  } else if (type == BoardPieceType::MatchFive) {
    piece.Color = BoardPieceColor::Rainbow;
    piece.SecondaryColor = Named<BoardPieceColor>(choice.ThirdLevelMode);
  } else if (layer != 0 && !details.empty()) {
    piece.Color = Named<BoardPieceColor>(choice.ThirdLevelMode);
  }
  if (!Directions().empty())
    piece.PieceDirection = Named<BoardPieceDirection>(choice.FourthLevelMode);
  return piece;
}

const ToolOption* ToolOption::Find(std::string_view tool, std::string_view kind) {
  auto found = std::ranges::find_if(
      All(), [&](const ToolOption& option) { return option.tool == tool && option.kind == kind; });
  return found == All().end() ? nullptr : &*found;
}

const ToolOption* ToolOption::Chosen(const ToolChoice& choice) {
  return Find(choice.FirstLevelMode, choice.SecondLevelMode);
}

std::vector<std::string_view> ToolOption::Tools() {
  std::vector<std::string_view> tools;
  for (const ToolOption& option : All()) {
    if (tools.empty() || tools.back() != option.tool) tools.push_back(option.tool);
  }
  return tools;
}

std::vector<std::string_view> ToolOption::KindsOf(std::string_view tool) {
  std::vector<std::string_view> kinds;
  for (const ToolOption& option : All()) {
    if (option.tool == tool && !option.kind.empty()) kinds.push_back(option.kind);
  }
  return kinds;
}
