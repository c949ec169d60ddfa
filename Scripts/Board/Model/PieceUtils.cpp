#include "Scripts/Board/Model/PieceUtils.h"

#include <algorithm>
#include <cctype>

#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/PieceTraits.h"

namespace BoardPieceUtilities {
namespace {

using Family = PieceTraits::Family;
using Footprint = PieceTraits::Footprint;
using HitByNeighbours = PieceTraits::HitByNeighbours;

BoardPieceColor DrawOtherColor(const ColorProb& colors, BoardPieceColor first) {
  int index = IndexOfColor(first);
  bool isOnlyColor = colors[index] - (index > 0 ? colors[index - 1] : 0) >= colors.back();
  if (isOnlyColor) return ColorAtIndex((index + 1) % Constants::TotalColor);
  BoardPieceColor other = first;
  while (other == first) other = SpawnRandomColor(colors);
  return other;
}

}  // namespace

bool IsTwoByTwoBlocker(BoardPieceType type) {
  return PieceTraits::Of(type).footprint == Footprint::TwoByTwo;
}

bool IsTwoSlotLineBlocker(const BoardPieceInfo& info) {
  return PieceTraits::Of(info.Type).footprint == Footprint::TwoCells || IsColossalCollectible(info);
}

bool IsMultiSlotLineBlocker(const BoardPieceInfo& info) {
  return IsTwoSlotLineBlocker(info) || PieceTraits::Of(info.Type).footprint == Footprint::Line;
}

bool IsMultiSlotBlocker(const BoardPieceInfo& info) {
  return IsTwoByTwoBlocker(info.Type) || IsMultiSlotLineBlocker(info);
}

bool IsTwoSlotMovable(const BoardPieceInfo& info) {
  return info.IsMovable && IsTwoSlotLineBlocker(info);
}

bool IsColossalCollectible(const BoardPieceInfo& info) {
  return info.SubType() == BoardPieceSubType::ColossalCollectible;
}

int CellCountOf(const BoardPieceInfo& info) {
  if (IsTwoByTwoBlocker(info.Type)) return 4;
  if (IsTwoSlotLineBlocker(info)) return 2;
  return IsMultiSlotLineBlocker(info) ? 1 + std::max(info.Layer, 0) : 1;
}

bool IsBonusPiece(BoardPieceType type) { return PieceTraits::Of(type).family == Family::Bonus; }

bool IsShufflable(BoardPieceType type) {
  Family family = PieceTraits::Of(type).family;
  return family == Family::Plain || family == Family::Bonus;
}

bool ShouldAffectByBonus(BoardPieceType type) {
  return PieceTraits::Of(type).family != Family::Combo;
}

bool IsAffectByColorBreaker(BoardPieceType type) {
  Family family = PieceTraits::Of(type).family;
  return family == Family::Plain || family == Family::Combo || family == Family::ColorChanger;
}

bool IsAffectedByAdjcentMatch(BoardPieceType type) {
  return PieceTraits::Of(type).hitByNeighbours != HitByNeighbours::Never;
}

bool IsAffectedByColorAdjcentMatch(BoardPieceType type) {
  return PieceTraits::Of(type).hitByNeighbours == HitByNeighbours::OwnColor;
}

bool SkipVFXForBoardWipe(BoardPieceType type) { return type == BoardPieceType::MatchFive; }

std::vector<BoardPieceType> GetRegularAndBonusTypes() {
  using enum BoardPieceType;
  return {Gem, HMatchFour, VMatchFour, MatchL, MatchFive, MatchSix};
}

std::string GetColorID(BoardPieceColor color) {
  std::string name = ToText(color);
  for (char& letter : name) letter = static_cast<char>(std::toupper(letter));
  return name;
}

std::string GetRegularPieceID(BoardPieceColor color) { return GetColorID(color) + "_PIECE"; }

std::string GetRainbowPieceID(BoardPieceType type, BoardPieceColor color) {
  if (type == BoardPieceType::MatchFive) return GetColorID(color) + "_MATCH_FIVE_PIECE";
  if (type == BoardPieceType::MatchSix) return GetColorID(color) + "_MATCH_SIX_PIECE";
  return {};
}

bool IsCollectiblePieceID(std::string_view id) {
  return id == COLLECTIBLE_OBJECTIVE_NAME || id == CLIMB_COLLECTIBLE_OBJECTIVE_NAME ||
         id == COLOSSAL_COLLECTIBLE_OBJECTIVE_NAME;
}

bool IsRegularPieceID(std::string_view id) {
  constexpr std::string_view Ids[] = {"RED_PIECE",  "YELLOW_PIECE", "GREEN_PIECE",
                                      "BLUE_PIECE", "ORANGE_PIECE", "PURPLE_PIECE"};
  return std::ranges::count(Ids, id) > 0;
}

std::vector<BoardPieceColor> GetColorByOrder(int count) {
  using enum BoardPieceColor;
  std::vector colors{Red, Yellow, Green, Orange, Purple, Blue};
  colors.resize(std::clamp<std::ptrdiff_t>(count, 0, std::ssize(colors)));
  return colors;
}

BoardPieceColor ColorOfDraw(const ColorProb& colorProb, float draw) {
  auto found = std::ranges::find_if(colorProb, [&](float threshold) { return threshold > draw; });
  // Rounding can leave the total just below the draw. The last colour with a weight gets it then.
  if (found == colorProb.end()) found = std::ranges::max_element(colorProb);
  return ColorAtIndex(static_cast<int>(found - colorProb.begin()));
}

BoardPieceColor SpawnRandomColor(const ColorProb& colorProb) {
  return ColorOfDraw(colorProb,
                     RandomNumberManager::Instance().GenerateFloat(/*boardSessionRandom=*/true));
}

BoardPieceColor SpawnRandomColor() { return SpawnRandomColor(FlatColorProb()); }

void DrawColors(BoardPieceInfo& info, const ColorProb& colors) {
  using enum BoardPieceColor;
  if (info.Color == RandomColor) {
    info.Color = SpawnRandomColor(colors);
    if (info.Type == BoardPieceType::DualColorMovable)
      info.SecondaryColor = DrawOtherColor(colors, info.Color);
  }
  if (info.Color == Rainbow && info.SecondaryColor == RandomColor)
    info.SecondaryColor = SpawnRandomColor(colors);
}

Color ToColor(BoardPieceColor color) {
  constexpr Color Tints[] = {{0.35f, 0.35f, 1}, {1, 0.35f, 0.35f}, {1, 1, 0.35f},
                             {1, 0.7f, 0.1f},   {0.35f, 1, 0.35f}, {0.73f, 0, 1}};
  return IsRegularColor(color) ? Tints[IndexOfColor(color)] : Color();
}

Direction ToDirection(BoardPieceDirection direction) {
  using enum Direction;
  constexpr Direction Directions[] = {Right, Down, Left, Up};
  auto index = static_cast<std::size_t>(direction);
  return index < std::size(Directions) ? Directions[index] : Null;
}

Side ToSide(Direction direction) {
  using enum Side;
  constexpr Side Sides[] = {Null,    Left,     Right,      Top,        Bottom,
                            TopLeft, TopRight, BottomLeft, BottomRight};
  auto index = static_cast<std::size_t>(direction);
  return index < std::size(Sides) ? Sides[index] : Null;
}

}  // namespace BoardPieceUtilities
