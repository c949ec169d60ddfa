#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Engine/Math/Color.h"
#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"
#include "Scripts/Board/Model/Levels/SpawnTables.h"

/// Small queries and conversions for kinds, colours and directions.
namespace BoardPieceUtilities {

// Ids of objectives.
constexpr const char* COLLECTIBLE_OBJECTIVE_NAME = "COLLECTIBLE_PIECE";
constexpr const char* CLIMB_COLLECTIBLE_OBJECTIVE_NAME = "CLIMBING_COLLECTIBLE_PIECE";
constexpr const char* COLOSSAL_COLLECTIBLE_OBJECTIVE_NAME = "COLOSSAL_COLLECTIBLE_PIECE";
constexpr const char* COLOR_CHANGER_OBJECTIVE_NAME = "COLOR_CHANGING_BLOCKER";

// Ids of the pictures that show what a periodic spawner delivers.
constexpr const char* SPAWN_ICON_MATCH_FOUR_ID = "MATCH_FOUR_PIECE";
constexpr const char* SPAWN_ICON_MATCH_L_ID = "MATCH_L_PIECE";
constexpr const char* SPAWN_ICON_MATCH_5_ID = "MATCH_FIVE_PIECE";
constexpr const char* SPAWN_ICON_ONE_LAYERED_ID = "1LAYERED_MOVABLE_BLOCKER";
constexpr const char* SPAWN_ICON_TWO_LAYERED_ID = "2LAYERED_MOVABLE_BLOCKER";
constexpr const char* SPAWN_ICON_COLOR_CHANGING_ID = "COLOR_CHANGING_BLOCKER";
constexpr const char* SPAWN_ICON_COLOR_MOVABLE_ID = "COLOR_MOVABLE_BLOCKER";
constexpr const char* SPAWN_ICON_PLUS_MOVES_ID = "PLUS_MOVES_BLOCKER";
constexpr const char* SPAWN_ICON_DUAL_COLOR_ID = "DUAL_COLOR_MOVABLE_BLOCKER";
constexpr const char* SPAWN_ICON_COLLECTIBLE_ID = "COLLECTIBLE_PIECE";
constexpr const char* SPAWN_ICON_SOUFFLE_ID = "SOUFFLE_BLOCKER";
constexpr const char* SPAWN_ICON_COLOR_IMPRINT_ID = "COLOR_IMPRINT_MOVABLE";
constexpr const char* SPAWN_ICON_COLOR_CONVERTER_ID = "MOVABLE_COLOR_CONVERTER";
constexpr const char* SPAWN_ICON_BONUS_MOVABLE_ID = "BONUS_MOVABLE";
constexpr const char* SPAWN_ICON_COLOR_PIECE_ID = "PIECE";

// The cells that a piece covers.
bool IsTwoByTwoBlocker(BoardPieceType type);
bool IsTwoSlotLineBlocker(const BoardPieceInfo& info);
bool IsMultiSlotLineBlocker(const BoardPieceInfo& info);
bool IsMultiSlotBlocker(const BoardPieceInfo& info);
bool IsTwoSlotMovable(const BoardPieceInfo& info);
bool IsColossalCollectible(const BoardPieceInfo& info);
int CellCountOf(const BoardPieceInfo& info);

// What a kind is, and what affects it.
bool IsBonusPiece(BoardPieceType type);
bool IsShufflable(BoardPieceType type);
bool ShouldAffectByBonus(BoardPieceType type);
bool IsAffectByColorBreaker(BoardPieceType type);
/// Whether a group beside the piece can hit it.
bool IsAffectedByAdjcentMatch(BoardPieceType type);
/// Whether a group beside the piece must have its colour to hit it.
bool IsAffectedByColorAdjcentMatch(BoardPieceType type);
bool SkipVFXForBoardWipe(BoardPieceType type);
std::vector<BoardPieceType> GetRegularAndBonusTypes();

// Ids of pieces.
/// "RED" for red.
std::string GetColorID(BoardPieceColor color);
/// "RED_PIECE" for red.
std::string GetRegularPieceID(BoardPieceColor color);
/// "BLUE_MATCH_FIVE_PIECE"; empty for a kind that is no colour bonus.
std::string GetRainbowPieceID(BoardPieceType type, BoardPieceColor color);
bool IsCollectiblePieceID(std::string_view id);
bool IsRegularPieceID(std::string_view id);

// Colours.
constexpr BoardPieceColor MinMatchableColor() { return BoardPieceColor::Blue; }
constexpr BoardPieceColor MaxMatchableColor() { return BoardPieceColor::Purple; }
constexpr bool IsRegularColor(BoardPieceColor color) {
  return color >= MinMatchableColor() && color <= MaxMatchableColor();
}
/// The regular colour at an index of a list of weights, and back.
constexpr BoardPieceColor ColorAtIndex(int index) {
  return static_cast<BoardPieceColor>(index + 1);
}
constexpr int IndexOfColor(BoardPieceColor color) { return static_cast<int>(color) - 1; }
/// The colours of a piece that has `count` of them.
std::vector<BoardPieceColor> GetColorByOrder(int count);
/// The colour for a draw from 0 to 1, never one without weight.
BoardPieceColor ColorOfDraw(const ColorProb& colorProb, float draw);
/// Draws one number from the level's stream.
BoardPieceColor SpawnRandomColor(const ColorProb& colorProb);
BoardPieceColor SpawnRandomColor();
/// Draws the colours that the record leaves random, from the level's stream.
void DrawColors(BoardPieceInfo& info, const ColorProb& colors);
/// The tint in which tools show a colour.
Color ToColor(BoardPieceColor color);

/// `slots` is any list of pointers or references to slots.
template <class Slots>
void LockSlots(const Slots& slots, float duration) {
  for (const auto& slot : slots) slot->LockSlot(duration);
}

// Directions. Rows count upward; a diagonal has no offset here.
constexpr int OffsetCol(Direction direction) {
  return (direction == Direction::Right) - (direction == Direction::Left);
}
constexpr int OffsetRow(Direction direction) {
  return (direction == Direction::Up) - (direction == Direction::Down);
}
Direction ToDirection(BoardPieceDirection direction);
inline int OffsetCol(BoardPieceDirection direction) { return OffsetCol(ToDirection(direction)); }
inline int OffsetRow(BoardPieceDirection direction) { return OffsetRow(ToDirection(direction)); }
Side ToSide(Direction direction);

}  // namespace BoardPieceUtilities
