/*
 * Turns a grid of text tokens into level data that callers can then refine. The constructor draws
 * cell by cell: a token loses its marks, wrapper and cover in turn, and what is left is read as
 * the piece on the main layer. Portal ends and numbered spawners are gathered in maps on the way;
 * portals are joined once the whole grid is read, while numbered spawners wait for OwnSpawner. The
 * chained setters change that same level, so those that look at cells depend on the finished
 * drawing.
 */
#include "Scripts/LevelEditor/Sketches/LevelSketch.h"

#include <algorithm>
#include <cctype>
#include <iterator>
#include <ranges>
#include <sstream>
#include <stdexcept>

#include "Engine/Core/Format.h"
#include "Scripts/Board/Model/PieceUtils.h"

namespace {

// Throws on a failed parse instead of handing back the initial 0, which would otherwise become the
// layer of a wrapper.
int NumberIn(std::string_view digits) {
  int number = 0;
  if (!ParseNumber(digits, number)) throw std::invalid_argument(Format("No number: {0}", digits));
  return number;
}

}  // namespace

// Splits at white space of any length, so columns can be padded to line up: "R  R   [B]1" gives
// three words, and a blank line gives none.
std::vector<std::string> LevelSketch::Words(std::string_view line) {
  std::istringstream words{std::string(line)};
  return {std::istream_iterator<std::string>(words), {}};
}

// The weights start at 0, so a colour that is not named keeps 0. "R B G1.5" sets 1, 1 and 1.5 at
// the indices of those colours. If a colour is named twice, the later weight stands.
std::vector<float> LevelSketch::ColorWeights(std::string_view tokens) {
  std::vector<float> weights(ColorProb().size());
  for (const std::string& token : Words(tokens)) {
    BoardPieceColor color = Piece(token.substr(0, 1)).Color;
    float weight = 1;
    // The colour is tested before it serves as an index, and a lone letter skips the number and
    // keeps weight 1.
    if (!BoardPieceUtilities::IsRegularColor(color) ||
        (token.size() > 1 && !ParseNumber(token.substr(1), weight)))
      throw std::invalid_argument("No colour: " + token);
    weights[BoardPieceUtilities::IndexOfColor(color)] = weight;
  }
  return weights;
}

LevelSketch::LevelSketch(const std::vector<std::string>& lines) {
  int rows = static_cast<int>(lines.size());
  int columns = static_cast<int>(Words(lines.at(0)).size());
  _level.LevelBoards.emplace_back(rows, columns);
  // All six colours get weight 1 until a later call of Colors replaces the whole list.
  Colors("B R Y O G P");
  for (int row = 0; row < rows; ++row) {
    // Lines are given from the top but rows count from the bottom: of three lines, row 0 reads
    // lines[2] and row 2 reads lines[0].
    const std::string& line = lines[rows - 1 - row];
    std::vector<std::string> tokens = Words(line);
    if (std::ssize(tokens) != columns)
      throw std::invalid_argument("A line of another length: " + line);
    for (int column = 0; column < columns; ++column) Draw(row, column, tokens[column]);
  }
  // Must wait for the whole grid, since an outlet may be drawn in a later row than its inlet or in
  // an earlier one.
  JoinPortals();
}

void LevelSketch::Draw(int row, int column, std::string_view token) {
  BoardProfile& board = FirstBoard();
  // A fan token fills a cell of its own, but the fan is stored at the neighbour it points to: "=>"
  // in column 0 gives a fan at column 1 that faces right.
  if (token == "=>") board.Fans.push_back({{row, column + 1}, Direction::Right});
  if (token == "<=") board.Fans.push_back({{row, column - 1}, Direction::Left});
  // These cells get neither slot nor piece. The return has to come before DrawMarks, which would
  // take "<=" for a portal outlet named '='.
  if (token == "#" || token == "=>" || token == "<=") return;
  // The innermost call runs first, so a token is peeled from its end: "[B]1/2v" loses "v", then
  // "/2", then the brackets with their "1", which leaves "B". If the cover were read first, it
  // would find "1/2v" where it needs a number or a piece.
  token = DrawCover(row, column, DrawWrapper(row, column, DrawMarks(row, column, token)));
  board.Slots.Set(row, column, {.Invisible = token == "~"});
  if (token != "." && token != "~" && token != "+")
    board.BoardPieces.Set(row, column, Piece(token));
}

// Takes marks off the right end until none fits, so they can be combined in any order. The last
// character is never tried as a mark by itself, which keeps one-character tokens whole.
std::string_view LevelSketch::DrawMarks(int row, int column, std::string_view token) {
  while (token.size() > 1) {
    char last = token.back(), before = token[token.size() - 2];
    // Portals are tested first, so ">v" is an inlet named v and not a spawner. Inlets and outlets
    // have separate maps, and a letter may occur once in each.
    if (before == '>' || before == '<') {
      if (!(before == '>' ? _inlets : _outlets).try_emplace(last, row, column).second)
        throw std::invalid_argument(Format("Drawn twice: {0}{1}", before, last));
      token.remove_suffix(2);
    } else if (before == 'v' && std::isdigit(last)) {
      // Takes just the digit. The "v" is left for the next turn, which puts a default spawner
      // there for OwnSpawner to replace. Several cells may share a number, hence the multimap.
      _numberedSpawners.emplace(last - '0', ObjectInfo{row, column});
      token.remove_suffix(1);
    } else if (last == 'v' || last == '_') {
      last == 'v' ? Spawner(row, column) : Collector(row, column);
      token.remove_suffix(1);
    } else {
      break;
    }
  }
  return token;
}

// "G/2" puts a blocker of layer 2 behind the board and hands back "G".
std::string_view LevelSketch::DrawWrapper(int row, int column, std::string_view token) {
  std::size_t slash = token.find('/');
  if (slash == token.npos) return token;
  FirstBoard().BehindBoardPieces.Set(row, column,
                                     {.Layer = NumberIn(token.substr(slash + 1)),
                                      .Type = BoardPieceType::MLayeredBehindBoardBlocker,
                                      .Color = BoardPieceColor::NoColor});
  return token.substr(0, slash);
}

// "[B]1" is a cage of layer 1 over "B", and "[B]oo" a bonus creator that holds the piece "oo". A
// token without both brackets passes unchanged.
std::string_view LevelSketch::DrawCover(int row, int column, std::string_view token) {
  std::size_t bracket = token.find(']');
  if (!token.starts_with('[') || bracket == token.npos) return token;
  std::string_view cover = token.substr(bracket + 1);
  AboveBoardPieceInfo above{.Layer = 1, .Type = BoardPieceType::Cage};
  if (!ParseNumber(cover, above.Layer)) {
    above.Type = BoardPieceType::BonusCreator;
    above.BonusToCreate = std::make_shared<const BoardPieceInfo>(Piece(cover));
  }
  FirstBoard().AboveBoardPieces.Set(row, column, above);
  return token.substr(1, bracket - 1);
}

void LevelSketch::JoinPortals() {
  // Both maps are sorted by letter, so comparing their keys in order finds any end without a
  // partner. After this check, the lookups in _outlets below cannot add an empty entry.
  if (!std::ranges::equal(_inlets | std::views::keys, _outlets | std::views::keys))
    throw std::invalid_argument("A portal lacks one of its ends");
  for (const auto& [letter, inlet] : _inlets)
    Portal(inlet.Row, inlet.Column, _outlets[letter].Row, _outlets[letter].Column);
}

LevelSketch& LevelSketch::Id(int levelId) {
  _level.LevelID = levelId;
  return *this;
}

LevelSketch& LevelSketch::Moves(int moves) {
  _level.Moves = moves;
  return *this;
}

LevelSketch& LevelSketch::Mode(GameMode mode) {
  _level.GameType = mode;
  return *this;
}

// Setting the same id again overwrites its count, so a provisional count can be replaced later.
LevelSketch& LevelSketch::Objective(std::string_view id, int count) {
  FirstBoard().BoardObjectives.Objectives[id] = count;
  return *this;
}

LevelSketch& LevelSketch::Collectibles(int toCollect, int mostOnBoard) {
  LevelObjective& objectives = FirstBoard().BoardObjectives;
  objectives.CollectibleMaxAllowedOnBoard = mostOnBoard;
  // Counts what is on the main layer at the time of the call; collectibles placed later through
  // FirstBoard are not included.
  objectives.CollectibleInitalCount = static_cast<int>(std::ranges::count(
      FirstBoard().BoardPieces.All(), BoardPieceType::Collectible, &BoardPieceInfo::Type));
  return Mode(GameMode::Collection)
      .Objective(BoardPieceUtilities::COLLECTIBLE_OBJECTIVE_NAME, toCollect);
}

LevelSketch& LevelSketch::Spawners() {
  for (int column = 0; column < FirstBoard().ColumnCount; ++column) {
    // A column without a visible cell is skipped. Taking the last row as the highest relies on
    // VisibleRows listing rows upwards.
    if (std::vector<int> rows = VisibleRows(column); !rows.empty()) Spawner(rows.back(), column);
  }
  return *this;
}

LevelSketch& LevelSketch::Spawner(int row, int column, SpawnerInfo spawner) {
  FirstBoard().Spawners.Set(row, column, std::move(spawner));
  return *this;
}

// Works on marks gathered by the constructor, so a spawner added through Spawner has no number
// here. The full loop gives the same settings to all cells that share the number.
LevelSketch& LevelSketch::OwnSpawner(int number, const SpawnerInfo& spawner) {
  if (!_numberedSpawners.contains(number))
    throw std::invalid_argument(Format("No spawner is drawn as v{0}", number));
  for (const auto& [drawn, cell] : _numberedSpawners) {
    if (drawn == number) Spawner(cell.Row, cell.Column, spawner);
  }
  return *this;
}

LevelSketch& LevelSketch::Colors(std::string_view tokens) {
  FirstBoard().ColorWeights = ColorWeights(tokens);
  return *this;
}

// Adds to the end of the queue, so repeated calls go on where the last one stopped, unlike Colors,
// which replaces.
LevelSketch& LevelSketch::Queue(std::string_view tokens) {
  for (const std::string& token : Words(tokens)) FirstBoard().SpawnQueue.push_back(Piece(token));
  return *this;
}

LevelSketch& LevelSketch::Preset(std::string_view token, float percent) {
  FirstBoard().PresetPieceSpawnPercentage.push_back({Piece(token), percent});
  return *this;
}

LevelSketch& LevelSketch::Portal(int inletRow, int inletColumn, int outletRow, int outletColumn) {
  FirstBoard().Portals.push_back({inletRow, inletColumn, outletRow, outletColumn});
  return *this;
}

LevelSketch& LevelSketch::Collectors() {
  for (int column = 0; column < FirstBoard().ColumnCount; ++column) {
    if (std::vector<int> rows = VisibleRows(column); !rows.empty()) Collector(rows.front(), column);
  }
  return *this;
}

LevelSketch& LevelSketch::CollectorsAtTop() {
  for (int column = 0; column < FirstBoard().ColumnCount; ++column) {
    if (std::vector<int> rows = VisibleRows(column); !rows.empty()) Collector(rows.back(), column);
  }
  return *this;
}

LevelSketch& LevelSketch::Collector(int row, int column) {
  FirstBoard().Collectors.Set(row, column, {.CollectingType = BoardPieceType::Collectible});
  return *this;
}

// Keeps the order in which the slots are listed; callers use the first and last entries as the
// lowest and highest cells.
std::vector<int> LevelSketch::VisibleRows(int column) {
  std::vector<int> rows;
  for (const SlotInfo& slot : FirstBoard().Slots.All()) {
    if (slot.Column == column && !slot.Invisible) rows.push_back(slot.Row);
  }
  return rows;
}
