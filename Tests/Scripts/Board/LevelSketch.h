#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "Scripts/Board/Model/Levels/Level.h"

/// A level for a test, drawn as it is seen: the last line is row 0.
///
///   SingleLevelProfile level = LevelSketch({"R  R   [B]1",
///                                           "k2 --  G/2",
///                                           "#  @   ."}).Moves(5).Objective("RED_PIECE", 2);
///
///   B R Y O G P  plain pieces      ?   one of a drawn colour   .   an empty cell
///   -- ||        rockets           oo  bomb                    #   no cell
///   *R           colour bonus      *6  a `MatchSix`            ~   an invisible cell
///   k2           layered blocker   m2  a movable one           @   collectible
///   [R]1         under a cage      R/2 over a wrapper
///
/// Nothing spawns unless spawners are asked for. A sketch with a fault throws.
class LevelSketch {
 public:
  explicit LevelSketch(const std::vector<std::string>& lines);
  LevelSketch(std::initializer_list<const char*> lines)
      : LevelSketch(std::vector<std::string>(lines.begin(), lines.end())) {}

  /// The record of one token, such as "m2".
  static BoardPieceInfo Piece(std::string_view token);

  LevelSketch& Id(int levelId);
  LevelSketch& Moves(int moves);
  LevelSketch& Mode(GameMode mode);
  LevelSketch& Objective(std::string_view id, int count);
  /// Makes it a collection level in which all drawn collectibles stay.
  LevelSketch& Collectibles(int toCollect, int mostOnBoard);

  /// On the highest visible cell of every column.
  LevelSketch& Spawners();
  LevelSketch& Spawner(int row, int column, SpawnerInfo spawner = {});
  /// The only colours that are drawn, all alike: "R B".
  LevelSketch& Colors(std::string_view tokens);
  /// What is spawned first: "R R oo".
  LevelSketch& Queue(std::string_view tokens);
  LevelSketch& Preset(std::string_view token, float percent);

  LevelSketch& Portal(int inletRow, int inletColumn, int outletRow, int outletColumn);
  /// On the lowest visible cell of every column.
  LevelSketch& Collectors();
  LevelSketch& Collector(int row, int column);

  /// For what has no token.
  BoardProfile& FirstBoard() { return _level.FirstBoard(); }
  operator SingleLevelProfile() const { return _level; }
  LevelProfile Profile() const { return {.SingleLevelData = _level}; }

 private:
  void Draw(int row, int column, std::string_view token);
  /// From the bottom up.
  std::vector<int> VisibleRows(int column);

  SingleLevelProfile _level{.LevelID = 1, .GameType = GameMode::Generic};
};
