/*
 * Holds one table of what the tool rows offer, and answers from it both what to show and what to
 * build. Tools, KindsOf, Details and Directions give the options of the four rows. Find leads from
 * the chosen texts back to the table entry, whose Piece reads the token and adds the chosen
 * colour, layers or direction. The texts offered must therefore be ones that Piece can parse.
 */
#include "Scripts/LevelEditor/Tools/ToolOption.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Scripts/LevelEditor/Sketches/PieceTokens.h"
#include "Scripts/LevelEditor/Tools/ToolChoice.h"

namespace {

// The upper limit is included if the steps meet it: 1 to 5 by 2 gives 1, 3, 5, while 1 to 4 by 2
// gives 1, 3. The step must be positive, or the loop would not end.
std::vector<std::string> Numbers(const PlacedKind::Layers& layers, int step) {
  std::vector<std::string> numbers;
  for (int number = layers.least; number <= layers.most; number += step)
    numbers.push_back(ToText(number));
  return numbers;
}

// An unknown name gives the enum's zero value instead of an error.
template <NamedEnum E>
E Named(std::string_view name) {
  return ParseEnum<E>(name).value_or(E());
}

}  // namespace

// Each entry gives the tool, its kind, the token that PieceTokens reads, the detail for the third
// row and the flags. Entries of one tool must stand together, as Tools compares neighbours only,
// and a pair of tool and kind should occur once, since Find stops at the first. The table is
// static, so pointers to its entries stay valid while the program runs.
std::span<const ToolOption> ToolOption::All() {
  // clang-format off
  static constexpr ToolOption Table[] = {
      {"Slot", "VisibleSlot"},
      {"Slot", "InvisibleSlot"},

      {"Piece", "NoPiece"},
      {"Piece", "Gem",        "?",  AnyColor, Spawns},
      {"Piece", "HMatchFour", "--", Nothing,  Spawns},
      {"Piece", "VMatchFour", "||", Nothing,  Spawns},
      {"Piece", "MatchL",     "oo", Nothing,  Spawns},
      {"Piece", "MatchFive",  "*",  AnyColor, Spawns},

      {"Blocker", "MLayeredImmovable",    "k",       Layers},
      {"Blocker", "MLayeredMovable",      "m",       Layers,   Spawns},
      {"Blocker", "Collectible",          "@",       Nothing,  Spawns},
      {"Blocker", "Spreader",             "honey"},
      {"Blocker", "SpreaderBase",         "hive"},
      {"Blocker", "ColorWheel",           "wheel",   Layers},
      {"Blocker", "ObjectCreator",        "gift"},
      {"Blocker", "ColorChangingBlocker", "jaw",     OneColor, Spawns},
      {"Blocker", "ColorImmovable",       "rock",    OneColor},
      {"Blocker", "TwoByTwoImmovable",    "macarons"},

      {"Blocker2", "DualColorMovable",  "dual",     TwoColors, Spawns},
      {"Blocker2", "LighthouseBlocker", "light"},
      {"Blocker2", "ColorMovable",      "donut",    OneColor,  Spawns},
      {"Blocker2", "PlusMovesBlocker",  "plus",     OddLayers, Spawns},
      {"Blocker2", "InfiniteBlocker",   "endless"},
      {"Blocker2", "ChocolateFountain", "fountain"},
      {"Blocker2", "MultiHitMovable",   "souffle",  Layers},
      {"Blocker2", "1x2MLayerIM",       "butter:d", Layers},
      {"Blocker2", "2x1MLayerIM",       "butter",   Layers},

      {"Blocker3", "RetractingUp",       "waffle:u", Layers},
      {"Blocker3", "RetractingDown",     "waffle:d", Layers},
      {"Blocker3", "RetractingLeft",     "waffle:l", Layers},
      {"Blocker3", "RetractingRight",    "waffle",   Layers},
      {"Blocker3", "1x2ColorImprintM",   "shake"},
      {"Blocker3", "On/OffImmovable",    "onoff"},
      {"Blocker3", "TwoByTwoObjCreator", "oven"},
      {"Blocker3", "TwoByTwoFragment",   "slab"},

      {"Blocker4", "2x2CollectCreator",   "house",  Layers},
      {"Blocker4", "BonusImmovable",      "egg"},
      {"Blocker4", "ColorImprintMovable", "scoop"},
      {"Blocker4", "1x1MovableCreator",   "popper"},
      {"Blocker4", "ClimbCollectible",    "climber"},
      {"Blocker4", "GemCollector",        "jar",    OneColor, Turns},
      {"Blocker4", "ChainBlocker",        "chain"},
      {"Blocker4", "MColorConverter",     "dye",    AnyColor, Spawns},

      {"Blocker5", "2x2ColorWheel",       "bigwheel"},
      {"Blocker5", "GemCreator",          "smoothie", OneColor},
      {"Blocker5", "QuadBlocker",         "quad"},
      {"Blocker5", "ColossalCollectible", "giant"},
      {"Blocker5", "CCImmovable",         "gelato",   AnyColor},
      {"Blocker5", "I/MBlocker",          "truffles"},
      {"Blocker5", "PassThrough",         "sponge"},
      {"Blocker5", "2x2Showcase",         "case"},
      {"Blocker5", "Frost",               "frost",    Layers},
      {"Blocker5", "FrostBerry",          "frost(berry)", Layers},

      {"Blocker6", "ColorChangerCreator", "jawmaker"},
      {"Blocker6", "Reverse2x2",          "box",  Layers},
      {"Blocker6", "ReverseKey",          "key",  Layers},
      {"Blocker6", "BonusMovable",        "rollegg"},
      {"Blocker6", "2x2ColorImmovable",   "dial", OneColor},
      {"Blocker6", "BOImmovable",         "metal"},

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

std::vector<std::string> ToolOption::Details() const {
  switch (detail) {
    case Nothing:
      return {};
    case Layers:
    case OddLayers:
      // The range comes from the piece's kind, so the token must be one that PieceTokens knows.
      // For OddLayers, the step of 2 gives odd numbers if the least is odd.
      return Numbers(PieceTokens::KindOf(PieceTokens::Read(token))->layers,
                     detail == Layers ? 1 : 2);
    case OneColor:
      // Piece parses these as names of BoardPieceColor, so they must match the enum.
      return {"Red", "Blue", "Yellow", "Orange", "Green", "Purple"};
    case AnyColor:
      return {"RandomColor", "Red", "Blue", "Yellow", "Orange", "Green", "Purple"};
    case TwoColors:
      // ParseDualColor splits these. Each pair of the six colours is listed once, R | B but not B
      // | R, which makes fifteen pairs after Random.
      return {"Random", "R | B", "R | Y", "R | O", "R | G", "R | P", "B | Y", "B | O",
              "B | G",  "B | P", "Y | O", "Y | G", "Y | P", "O | G", "O | P", "G | P"};
  }
  return {};
}

std::vector<std::string> ToolOption::Directions() const {
  if (!(flags & Turns)) return {};
  return {"Up", "Down", "Left", "Right"};
}

std::optional<BoardPieceInfo> ToolOption::Piece(const ToolChoice& choice) const {
  const std::string& chosen = choice.ThirdLevelMode;
  // An option with a detail needs a choice in the third row, and one that turns needs a direction
  // too. Options without a token, such as those of Slot or Jelly, place no piece.
  bool isComplete = (detail == Nothing || !chosen.empty()) &&
                    (!(flags & Turns) || !choice.FourthLevelMode.empty());
  if (token.empty() || !isComplete) return std::nullopt;
  BoardPieceInfo piece = PieceTokens::Read(token);
  if (piece.Type == BoardPieceType::ChainBlocker) piece.Layer = choice.ChainBlockerIdentifier;
  if (detail == Layers || detail == OddLayers) ParseNumber(chosen, piece.Layer);
  if (detail == OneColor || detail == AnyColor) {
    // A rainbow piece keeps its main colour, which marks it as such, and takes the chosen one as
    // its secondary colour.
    bool isRainbow = piece.Color == BoardPieceColor::Rainbow;
    (isRainbow ? piece.SecondaryColor : piece.Color) = Named<BoardPieceColor>(chosen);
  }
  if (detail == TwoColors) std::tie(piece.Color, piece.SecondaryColor) = ParseDualColor(chosen);
  if (flags & Turns) piece.PieceDirection = Named<BoardPieceDirection>(choice.FourthLevelMode);
  return piece;
}

const ToolOption* ToolOption::Find(std::string_view tool, std::string_view kind) {
  // A tool without kinds, such as Jelly, is found by an empty kind.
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
    // Comparing with the last name is enough because the table groups its entries by tool: Slot
    // has two entries but is listed once.
    if (tools.empty() || tools.back() != option.tool) tools.push_back(option.tool);
  }
  return tools;
}

std::vector<std::string_view> ToolOption::KindsOf(std::string_view tool) {
  std::vector<std::string_view> kinds;
  for (const ToolOption& option : All()) {
    // Jelly gives an empty list, as its entry has no kind, and so does an unknown tool.
    if (option.tool == tool && !option.kind.empty()) kinds.push_back(option.kind);
  }
  return kinds;
}
