#include "Scripts/Board/Session/Pools/BoardPieceContentType.h"

#include <algorithm>

std::span<const BoardPieceContentType> BoardPieceContentType::GetAll() {
  using enum BoardPieceType;
  using Sub = BoardPieceSubType;
  static const BoardPieceContentType all[] = {
      {0, "Gem", Gem},
      {1, "H Rocket", HMatchFour},
      {2, "V Rocket", VMatchFour},
      {3, "Lava Cake", MatchL},
      {4, "Sprinkles", MatchFive},
      {5, "Layer Cake", MultiLayeredBlocker, Sub::MLayeredImmovableBlocker},
      {6, "Pink Cake Pop", MultiLayeredBlocker, Sub::OneLayeredNonMatchableMovable},
      {7, "Cookie Sandwich", MultiLayeredBlocker, Sub::TwoLayeredNonMatchableMovable},
      {8, "Wrapper", MLayeredBehindBoardBlocker},
      {9, "Gingerbreadman", Collectible},
      {10, "Elevator Gingerbread", Collectible, Sub::ClimbingCollectible},
      {11, "Austronaut Gingerbread", Collectible, Sub::ColossalCollectible},
      {12, "Sprinkle Donut", ColorMatchable, Sub::ColorMovable},
      {13, "Rock Candy", ColorMatchable, Sub::ColorImmovable},
      {14, "Macarons Blocker", TwoByTwoImmovable},
      {15, "Five Color Wheel", ColorWheel, Sub::FiveColorWheel},
      {16, "Giftbox", ObjectCreator},
      {17, "Jawbreaker", ColorChangingBlocker},
      {18, "Waffle Maker", Retracting},
      {19, "Toaster", LighthouseBlocker},
      {20, "Plus Moves", PlusMovesBlocker},
      {21, "Marshmallows", InfiniteBlocker},
      {22, "Chocolate Fountain", ChocolateFountain},
      {23, "Chocolate Blocker", ChocolateBlocker},
      {24, "Eclair", TwoSlotImmovable},
      {25, "Malt Shake", TwoSlotColorImprintMovable},
      {26, "OnOff Blocker", OnOffImmovable},
      {27, "2x2 Oven", TwoByTwoObjectCreator},
      {28, "2x2 Fragment Chocolate", TwoByTwoFragmentBlocker},
      {29, "1x2 Fragment Chocolate", TwoSlotFragmentBlocker},
      {30, "1x1 Fragment Chocolate", OneByOneFragmentBlocker},
      {31, "2x2 Gingerbread Creator", TwoByTwoCollectibleCreator},
      {32, "Chocolate Turtle Immovable", ObjectiveSeekerCreator},
      {33, "Scoop of Ice Cream", ColorImprintMovable},
      {34, "Popcorn Creator", MovableCreator},
      {35, "Popcorn", MovableCreatorCreatedPiece},
      {36, "Food Coloring", MovableColorConverter},
      {37, "2x2 Color Wheel", TwoByTwoColorWheel},
      {38, "Smoothie Machine", TwoSlotGemCreator},
      {39, "Stovetop", QuadBlocker},
      {40, "Gelato", ColorChangingImmovable},
      {41, "Box of Truffles", ImmovableMovable},
      {42, "Sponge", PassThroughBlocker},
      {43, "Ice Chest", TwoByTwoShowcaseBlocker},
      {44, "Ice Cube", FrostImmovable},
      {45, "Jawbreaker Machine", TwoSlotColorChangerCreator},
      {46, "Cupcake Case", TwoByTwoReverseBlocker},
      {47, "Cupcake", ReverseBlockerKey},
      {48, "Chocolate Turtle Movable", BonusMovable},
      {49, "2x2 Mixer", TwoByTwoColorImmovable},
      {50, "Metal Gem", BreakerOnlyImmovable},
      {51, "Two-Tone Candy", DualColorMovable},
      {52, "Daisy Chain", ChainBlocker},
      {53, "Honey Spreader", Spreader},
      {54, "Gem Collector", GemCollector},
  };
  return all;
}

const BoardPieceContentType* BoardPieceContentType::FromBoardPieceType(BoardPieceType pieceType,
                                                                       BoardPieceSubType subType) {
  auto all = GetAll();
  auto found = std::ranges::find_if(all, [&](const BoardPieceContentType& type) {
    return type._pieceType == pieceType && type._pieceSubType == subType;
  });
  return found == all.end() ? nullptr : &*found;
}

const BoardPieceContentType* BoardPieceContentType::FromValue(int value) {
  auto all = GetAll();
  return value >= 0 && value < std::ssize(all) ? &all[value] : nullptr;
}
