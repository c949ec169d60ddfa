#include "Tests/Scripts/Board/LevelSketch.h"

#include <algorithm>
#include <iterator>
#include <sstream>
#include <stdexcept>

#include "Scripts/Board/Model/PieceUtils.h"

namespace {

std::vector<std::string> Tokens(std::string_view line) {
  std::istringstream words{std::string(line)};
  return {std::istream_iterator<std::string>(words), {}};
}

BoardPieceColor ColorOf(std::string_view letter) {
  if (letter == "?") return BoardPieceColor::RandomColor;
  std::size_t index = letter.size() == 1 ? std::string_view("BRYOGP").find(letter) : letter.npos;
  if (index == letter.npos) throw std::invalid_argument("No such token: " + std::string(letter));
  return BoardPieceUtilities::ColorAtIndex(static_cast<int>(index));
}

int NumberAfter(std::string_view token, std::size_t mark) {
  return std::stoi(std::string(token.substr(mark + 1)));
}

}  // namespace

LevelSketch::LevelSketch(const std::vector<std::string>& lines) {
  int rows = static_cast<int>(lines.size());
  int columns = static_cast<int>(Tokens(lines.at(0)).size());
  _level.LevelBoards.emplace_back(rows, columns);
  Colors("B R Y O G P");
  for (int row = 0; row < rows; ++row) {
    const std::string& line = lines[rows - 1 - row];
    std::vector<std::string> tokens = Tokens(line);
    if (std::ssize(tokens) != columns)
      throw std::invalid_argument("A line of another length: " + line);
    for (int column = 0; column < columns; ++column) Draw(row, column, tokens[column]);
  }
}

void LevelSketch::Draw(int row, int column, std::string_view token) {
  if (token == "#") return;
  BoardProfile& board = FirstBoard();
  board.Slots.Set(row, column, {.Invisible = token == "~"});
  if (std::size_t slash = token.find('/'); slash != token.npos) {
    board.BehindBoardPieces.Set(row, column,
                                {.Layer = NumberAfter(token, slash),
                                 .Type = BoardPieceType::MLayeredBehindBoardBlocker,
                                 .Color = BoardPieceColor::NoColor});
    token = token.substr(0, slash);
  }
  if (std::size_t bracket = token.find(']'); bracket != token.npos) {
    board.AboveBoardPieces.Set(
        row, column, {.Layer = NumberAfter(token, bracket), .Type = BoardPieceType::Cage});
    token = token.substr(1, bracket - 1);
  }
  if (token != "." && token != "~") board.BoardPieces.Set(row, column, Piece(token));
}

BoardPieceInfo LevelSketch::Piece(std::string_view token) {
  using enum BoardPieceType;
  using enum BoardPieceColor;
  if (token == "--") return {.Type = HMatchFour, .Color = NoColor};
  if (token == "||") return {.Type = VMatchFour, .Color = NoColor};
  if (token == "oo") return {.Type = MatchL, .Color = NoColor};
  if (token == "*6") return {.Type = MatchSix, .Color = Rainbow};
  if (token == "@") return {.Type = Collectible, .Color = NoColor, .IsMatchable = false};
  if (token.starts_with('*'))
    return {.Type = MatchFive, .Color = Rainbow, .SecondaryColor = ColorOf(token.substr(1))};
  if (token.starts_with('k') || token.starts_with('m')) {
    return {.Layer = NumberAfter(token, 0),
            .Type = MultiLayeredBlocker,
            .Color = NoColor,
            .IsMatchable = false,
            .IsMovable = token[0] == 'm'};
  }
  return {.Color = ColorOf(token)};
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

LevelSketch& LevelSketch::Objective(std::string_view id, int count) {
  FirstBoard().BoardObjectives.Objectives[id] = count;
  return *this;
}

LevelSketch& LevelSketch::Collectibles(int toCollect, int mostOnBoard) {
  LevelObjective& objectives = FirstBoard().BoardObjectives;
  objectives.CollectibleMaxAllowedOnBoard = mostOnBoard;
  objectives.CollectibleInitalCount = static_cast<int>(std::ranges::count(
      FirstBoard().BoardPieces.All(), BoardPieceType::Collectible, &BoardPieceInfo::Type));
  return Mode(GameMode::Collection)
      .Objective(BoardPieceUtilities::COLLECTIBLE_OBJECTIVE_NAME, toCollect);
}

LevelSketch& LevelSketch::Spawners() {
  for (int column = 0; column < FirstBoard().ColumnCount; ++column) {
    if (std::vector<int> rows = VisibleRows(column); !rows.empty()) Spawner(rows.back(), column);
  }
  return *this;
}

LevelSketch& LevelSketch::Spawner(int row, int column, SpawnerInfo spawner) {
  FirstBoard().Spawners.Set(row, column, std::move(spawner));
  return *this;
}

LevelSketch& LevelSketch::Colors(std::string_view tokens) {
  std::vector<float>& weights = FirstBoard().ColorWeights;
  std::ranges::fill(weights, 0);
  for (const std::string& token : Tokens(tokens))
    weights.at(BoardPieceUtilities::IndexOfColor(ColorOf(token))) = 1;
  return *this;
}

LevelSketch& LevelSketch::Queue(std::string_view tokens) {
  for (const std::string& token : Tokens(tokens)) FirstBoard().SpawnQueue.push_back(Piece(token));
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

LevelSketch& LevelSketch::Collector(int row, int column) {
  FirstBoard().Collectors.Set(row, column, {.CollectingType = BoardPieceType::Collectible});
  return *this;
}

std::vector<int> LevelSketch::VisibleRows(int column) {
  std::vector<int> rows;
  for (const SlotInfo& slot : FirstBoard().Slots.All()) {
    if (slot.Column == column && !slot.Invisible) rows.push_back(slot.Row);
  }
  return rows;
}
