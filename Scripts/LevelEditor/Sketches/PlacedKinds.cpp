// The one table of all that can be placed on a board's main layer.

#include "Scripts/LevelEditor/Sketches/PieceTokens.h"

// The rows drive reading, writing and goal ids, so a change here alters all three. Names must
// differ; one may begin with another, since the longest wins. They start with a small letter or a
// sign, which keeps them apart from the capital colour letters. A name ending in "v" or "_" would
// lose that character to LevelSketch::DrawMarks, and a "/" would be taken for a wrapper. The row
// with the empty name must stay, because the reader relies on it as the match for plain pieces.
// Among rows of one type, the first is the fallback of KindOf.
std::span<const PlacedKind> PieceTokens::Kinds() {
  using enum BoardPieceType;
  using enum PlacedKind::Flag;
  // Upper bound for kinds whose layer is an id, such as "jar" and "chain". In the Layers column, a
  // single number fixes all three values, so {8} means usual, least and most are 8, while {1, 1,
  // 6} means usually 1 and up to 6. The difference matters beyond the range itself: as least and
  // most differ for these ids, KindOf accepts whatever id the record has and Write puts it in the
  // text, so "chain7" is written back as "chain7". The table is static, which keeps the returned
  // span and pointers to its rows valid after the call.
  constexpr int AnyId = 99;
  // clang-format off
  static constexpr PlacedKind Table[] = {
      {"",         Gem,        "{1}_PIECE",        {1}, Falls | Matches | OneColor},
      {"--",       HMatchFour, "MATCH_FOUR_PIECE", {1}, Falls | Matches},
      {"||",       VMatchFour, "MATCH_FOUR_PIECE", {1}, Falls | Matches},
      {"oo",       MatchL,     "MATCH_L_PIECE",    {1}, Falls | Matches},
      {"*",        MatchFive,  "MATCH_FIVE_PIECE", {1}, Falls | Matches | OneColor},
      {"*6",       MatchSix,   "MATCH_SIX_PIECE",  {1}, Falls | Matches},

      {"k",        MultiLayeredBlocker, "IMMOVABLE_BLOCKER",          {1, 1, 6}, CountsLayers},
      {"m",        MultiLayeredBlocker, "{0}LAYERED_MOVABLE_BLOCKER", {1, 1, 2}, Falls | CountsLayers},

      // Collectibles.
      {"@",        Collectible, "COLLECTIBLE_PIECE",          {1}, Falls | OpensCage},
      {"climber",  Collectible, "CLIMBING_COLLECTIBLE_PIECE", {2}, Falls | OpensCage},
      {"giant",    Collectible, "COLOSSAL_COLLECTIBLE_PIECE", {3}, Falls | Hangs},

      // Pieces that ask for colours.
      {"rock",     ColorMatchable,         "COLOR_IMMOVABLE_BLOCKER",     {1},           OneColor | OpensCage},
      {"donut",    ColorMatchable,         "COLOR_MOVABLE_BLOCKER",       {1},           Falls | OneColor | OpensCage},
      {"dual",     DualColorMovable,       "DUAL_COLOR_MOVABLE_BLOCKER",  {1},           Falls | TwoColors | OpensCage},
      {"jaw",      ColorChangingBlocker,   "COLOR_CHANGING_BLOCKER",      {1},           Falls | Matches | OneColor},
      {"gelato",   ColorChangingImmovable, "COLOR_CHANGING_IMMOVABLE",    {1},           OneColor},
      {"wheel",    ColorWheel,             "COLOR_WHEEL_{0}_BLOCKER",     {5, 5, 6}},
      {"bigwheel", TwoByTwoColorWheel,     "2X2_COLOR_WHEEL_BLOCKER",     {8}},
      {"dial",     TwoByTwoColorImmovable, "2X2_COLOR_IMMOVABLE_BLOCKER", {3},           OneColor},
      {"jar",      GemCollector,           "GEM_COLLECTOR",               {1, 1, AnyId}, OneColor | Turns},

      // Sweets.
      {"light",    LighthouseBlocker,       "LIGHTHOUSE_BLOCKER",           {1}},
      {"onoff",    OnOffImmovable,          "ON_OFF_BLOCKER",               {1}},
      {"honey",    Spreader,                "SPREADER_BLOCKER",             {1},       OpensCage},
      {"hive",     SpreaderBase,            "SPREADER_BASE",                {1},       Stays | CountsNever},
      {"plus",     PlusMovesBlocker,        "PLUS_MOVES_BLOCKER",           {1, 1, 5}, Falls | CountsNever | OpensCage},
      {"endless",  InfiniteBlocker,         "INFINITE_BLOCKER",             {1},       Stays | OpensCage},
      {"souffle",  MultiHit,                "SOUFFLE_BLOCKER",              {2},       Falls},
      {"fountain", ChocolateFountain,       "CHOCOLATE_FOUNTAIN",           {3},       Stays},
      {"choc",     ChocolateBlocker,        "CHOCOLATE_BLOCKER",            {1},       CountsLayers},
      {"slab",     TwoByTwoFragmentBlocker, "2X2_FRAGMENT_BLOCKER",         {3}},
      {"bar",      TwoSlotFragmentBlocker,  "2SLOT_FRAGMENT_BLOCKER",       {2},       Turns | CountsLayers},
      {"bit",      OneByOneFragmentBlocker, "FRAGMENT_BLOCKER",             {1}},
      {"macarons", TwoByTwoImmovable,       "2X2_IMMOVABLE_BLOCKER",        {10},      CountsLayers},
      {"waffle",   Retracting,              "RETRACTING_BLOCKER",           {1, 1, 8}, Turns | CountsLayers},
      {"butter",   TwoSlotImmovable,        "2SLOT_IMMOVABLE_BLOCKER",      {4},       Turns},

      // Pieces that make or change others.
      {"gift",     ObjectCreator,              "OBJECT_CREATOR_BLOCKER",        {3},       HoldsOne},
      {"house",    TwoByTwoCollectibleCreator, "2X2_COLLECTIBLE_CREATOR",       {1, 1, 3}},
      {"popper",   MovableCreator,             "MOVABLE_CREATOR",               {1},       Stays | CountsNever},
      {"corn",     MovableCreatorCreatedPiece, "MOVABLE_CREATOR_CREATED_PIECE", {1},       Falls},
      {"smoothie", TwoSlotGemCreator,          "2SLOT_GEM_CREATOR",             {2},       OneColor | Hangs | Stays | CountsNever},
      {"jawmaker", TwoSlotColorChangerCreator, "2SLOT_COLOR_CHANGER_CREATOR",   {3},       Hangs | Stays | CountsNever},
      {"egg",      ObjectiveSeekerCreator,     "BONUS_IMMOVABLE",               {3}},
      {"rollegg",  BonusMovable,               "BONUS_MOVABLE",                 {4},       Falls},
      {"shake",    TwoSlotColorImprintMovable, "2SLOT_COLOR_IMPRINT_MOVABLE",   {3},       Falls | Hangs},
      {"scoop",    ColorImprintMovable,        "COLOR_IMPRINT_MOVABLE",         {2},       Falls},
      {"dye",      MovableColorConverter,      "MOVABLE_COLOR_CONVERTER",       {3},       Falls | OneColor},

      // Boxes, and the rest of the kitchen.
      {"quad",     QuadBlocker,             "QUAD_BLOCKER",           {8}},
      {"box",      TwoByTwoReverseBlocker,  "2X2_REVERSE_BLOCKER",    {1, 1, 2}},
      {"key",      ReverseBlockerKey,       "REVERSE_BLOCKER_KEY",    {1, 1, 2},     Falls},
      {"case",     TwoByTwoShowcaseBlocker, "2X2_SHOWCASE_BLOCKER",   {5},           HoldsFour},
      {"frost",    FrostImmovable,          "FROST_IMMOVABLE",        {1, 1, 3},     HoldsOne | CountsNever},
      {"berry",    FrostBerry,              "FROST_BERRY",            {1}},  // only inside frost
      {"chain",    ChainBlocker,            "CHAIN_BLOCKER",          {1, 1, AnyId}},
      {"truffles", ImmovableMovable,        "IMMOVABLE_MOVABLE",      {3},           CountsNever},
      {"metal",    BreakerOnlyImmovable,    "BREAKER_ONLY_IMMOVABLE", {1}},
      {"sponge",   PassThroughBlocker,      "PASS_THROUGH_BLOCKER",   {1}},
      {"oven",     TwoByTwoObjectCreator,   "2X2_OBJECT_CREATOR",     {5}},
  };
  // clang-format on
  return Table;
}
