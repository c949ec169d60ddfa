#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "Scripts/Board/Model/Levels/Level.h"
#include "Scripts/LevelEditor/Sketches/PieceTokens.h"

/// A level, drawn as it is seen: the last line is row 0.
///
///   SingleLevelProfile level = LevelSketch({"R  R   [B]1",
///                                           "k2 --  G/2",
///                                           "#  @   ."}).Moves(5).Objective("RED_PIECE", 2);
///
/// Content/Sketches/README.md lists the tokens. Nothing spawns unless spawners are drawn or asked
/// for. A sketch with a fault throws std::invalid_argument.
class LevelSketch {
 public:
  explicit LevelSketch(const std::vector<std::string>& lines);
  LevelSketch(std::initializer_list<const char*> lines)
      : LevelSketch(std::vector<std::string>(lines.begin(), lines.end())) {}

  /// The record of one token, such as "m2".
  static BoardPieceInfo Piece(std::string_view token) { return PieceTokens::Read(token); }
  static std::vector<std::string> Words(std::string_view line);
  /// The weights of all colours, from the tokens of `Colors`.
  static std::vector<float> ColorWeights(std::string_view tokens);

  LevelSketch& Id(int levelId);
  LevelSketch& Moves(int moves);
  LevelSketch& Mode(GameMode mode);
  LevelSketch& Objective(std::string_view id, int count);
  /// Makes it a collection level in which all drawn collectibles stay.
  LevelSketch& Collectibles(int toCollect, int mostOnBoard);

  /// Puts a spawner on the highest visible cell of every column.
  LevelSketch& Spawners();
  LevelSketch& Spawner(int row, int column, SpawnerInfo spawner = {});
  /// Replaces all spawners that are drawn with this number.
  LevelSketch& OwnSpawner(int number, const SpawnerInfo& spawner);
  /// The only colours that spawn, with their weights if these are not 1: "R B G1.5".
  LevelSketch& Colors(std::string_view tokens);
  /// What is spawned first: "R R oo".
  LevelSketch& Queue(std::string_view tokens);
  LevelSketch& Preset(std::string_view token, float percent);

  LevelSketch& Portal(int inletRow, int inletColumn, int outletRow, int outletColumn);
  /// Puts a collector on the lowest visible cell of every column.
  LevelSketch& Collectors();
  /// Puts a collector on the highest visible cell of every column, for climbers.
  LevelSketch& CollectorsAtTop();
  LevelSketch& Collector(int row, int column);

  /// For settings that have no token.
  BoardProfile& FirstBoard() { return _level.FirstBoard(); }
  operator SingleLevelProfile() const { return _level; }
  LevelProfile Profile() const { return {.SingleLevelData = _level}; }

 private:
  void Draw(int row, int column, std::string_view token);
  // Each of these returns the token without the part that it has drawn.
  std::string_view DrawMarks(int row, int column, std::string_view token);
  std::string_view DrawWrapper(int row, int column, std::string_view token);
  std::string_view DrawCover(int row, int column, std::string_view token);
  void JoinPortals();
  /// From the bottom up.
  std::vector<int> VisibleRows(int column);

  SingleLevelProfile _level{.LevelID = 1, .GameType = GameMode::Generic};
  std::multimap<int, ObjectInfo> _numberedSpawners;
  std::map<char, ObjectInfo> _inlets, _outlets;
};
