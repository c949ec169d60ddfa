#include "Tests/Scripts/Board/RandomLevel.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Scripts/Board/Model/PieceUtils.h"

namespace {

using Names = std::vector<std::string>;
using Grid = std::vector<Names>;  // the top row first
using namespace BoardPieceUtilities;

const PlacedKind& KindNamed(const std::string& name) {
  return *PieceTokens::KindOf(PieceTokens::Read(name));
}

BoardPieceInfo RandomPiece(BoardDice& dice, const std::string& name, const Names& kinds);

/// Mostly a piece of one cell that holds nothing; now and then any, as the editor allows.
BoardPieceInfo::Inner RandomHeldPiece(BoardDice& dice, Names kinds) {
  if (!kinds.empty() && dice.OneIn(8))
    return std::make_shared<const BoardPieceInfo>(RandomPiece(dice, dice.OneOf(kinds), {}));
  std::erase_if(kinds, [](const std::string& name) {
    return IsMultiSlotBlocker(PieceTokens::Read(name)) ||
           KindNamed(name).Has(PlacedKind::HoldsOne | PlacedKind::HoldsFour);
  });
  kinds.insert(kinds.end(), {"?", "oo"});
  if (dice.OneIn(8)) return nullptr;
  return std::make_shared<const BoardPieceInfo>(RandomPiece(dice, dice.OneOf(kinds), {}));
}

BoardPieceInfo RandomPiece(BoardDice& dice, const std::string& name, const Names& kinds) {
  const PlacedKind& kind = KindNamed(name);
  BoardPieceInfo piece = PieceTokens::Read(name);
  auto anyColor = [&] { return PieceTokens::Read(dice.OneOf(Names{"R", "B", "G"})).Color; };
  int most = std::min(kind.layers.most, kind.layers.least + 3);
  piece.Layer = kind.layers.least + dice.Below(most - kind.layers.least + 1);
  if (name != "?" && kind.Has(PlacedKind::OneColor | PlacedKind::TwoColors))
    piece.Color = anyColor();
  if (kind.Has(PlacedKind::TwoColors)) piece.SecondaryColor = anyColor();
  if (kind.Has(PlacedKind::Turns)) piece.PieceDirection = BoardPieceDirection(dice.Below(4));
  if (kind.Has(PlacedKind::HoldsOne)) piece.PieceToCreate = RandomHeldPiece(dice, kinds);
  if (name == "frost" && dice.OneIn(4)) return PieceTokens::Read("frost2(berry)");
  for (int place = 0; kind.Has(PlacedKind::HoldsFour) && place < 4; ++place)
    piece.StoredPieces.push_back(RandomHeldPiece(dice, kinds));
  return piece;
}

/// The covered cells, relative to the piece's own, which comes first.
std::vector<std::pair<int, int>> Footprint(const BoardPieceInfo& piece) {
  if (IsTwoByTwoBlocker(piece.Type)) return {{0, 0}, {0, 1}, {1, 0}, {1, 1}};
  int further = IsTwoSlotLineBlocker(piece) ? 1 : IsMultiSlotLineBlocker(piece) ? piece.Layer : 0;
  std::vector<std::pair<int, int>> cells;
  for (int step = 0; step <= further; ++step)
    cells.emplace_back(-step * OffsetRow(piece.PieceDirection),
                       step * OffsetCol(piece.PieceDirection));
  return cells;
}

void TryToPlace(Grid& grid, BoardDice& dice, const BoardPieceInfo& piece) {
  std::size_t line = dice.Below(grid.size()), column = dice.Below(grid[0].size());
  std::vector<std::string*> cells;
  for (auto [down, right] : Footprint(piece)) {
    if (line + down >= grid.size() || column + right >= grid[0].size()) return;
    cells.push_back(&grid[line + down][column + right]);
    if (*cells.back() != "?") return;
  }
  for (std::string* cell : cells) *cell = "+";
  bool isCaged = dice.OneIn(cells.size() == 1 ? 6 : 12);
  *cells[0] = Format(isCaged ? "[{0}]1" : "{0}", PieceTokens::Write(piece));
}

Grid RandomGround(BoardDice& dice, bool withFan) {
  const Names oddities{"#",  "#",  "#",  "~",  ".",   "k1",   "k2",   "m1",   "m2",    "@",
                       "--", "||", "oo", "*R", "?/2", "[?]2", "[.]1", "[@]1", "[oo]1", "[m2]1"};
  Grid grid(5 + dice.Below(5));
  for (int columns = 5 + dice.Below(5); columns > 0; --columns) {
    for (Names& line : grid) line.push_back(dice.OneIn(4) ? dice.OneOf(oddities) : "?");
  }
  if (!withFan) return grid;
  Names& line = grid[dice.Below(grid.size())];
  if (dice.OneIn(2))
    line[0] = "=>", line[1] = "?";
  else
    line.back() = "<=", line.end()[-2] = "?";
  return grid;
}

LevelSketch Sketch(const Grid& grid) {
  Names lines;
  for (const Names& tokens : grid) {
    lines.emplace_back();
    for (const std::string& token : tokens) lines.back() += token + " ";
  }
  return LevelSketch(lines);
}

void AddPortals(LevelSketch& level, BoardDice& dice) {
  std::vector<SlotInfo> cells = level.FirstBoard().Slots.All();
  std::erase_if(cells, [](const SlotInfo& cell) { return cell.Invisible; });
  // They lead downwards, or they could form a ring.
  for (int pairs = dice.Below(4); pairs > 0; --pairs) {
    SlotInfo inlet = dice.OneOf(cells), outlet = dice.OneOf(cells);
    if (inlet.Row > outlet.Row) level.Portal(inlet.Row, inlet.Column, outlet.Row, outlet.Column);
  }
}

}  // namespace

LevelSketch RandomLevel(BoardDice& dice, const std::vector<std::string>& kinds) {
  Names pieces = kinds;
  Grid grid = RandomGround(dice, std::erase(pieces, "fan") > 0);
  for (const std::string& name : pieces) {
    for (int tries = 0; tries < 5; ++tries) TryToPlace(grid, dice, RandomPiece(dice, name, pieces));
  }
  LevelSketch level = Sketch(grid);
  level.Moves(12).Colors("R B G").Preset("oo", 4).Spawners().Collectors().Collectibles(3, 3);
  level.Objective("RED_PIECE", 999);
  for (const std::string& name : pieces) {
    if (KindNamed(name).Has(PlacedKind::Falls))
      level.Preset(PieceTokens::Write(RandomPiece(dice, name, {})), 3);
  }
  AddPortals(level, dice);
  return level;
}
