#pragma once

#include <string>
#include <vector>

#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/LevelEditor/HeadlessBoard.h"
#include "Scripts/LevelEditor/Sketches/LevelSketch.h"
#include "Tests/Scripts/App/TestGame.h"

/// Lines of tokens as a `LevelSketch` takes them, with one blank between two.
using Rows = std::vector<std::string>;

/// A level of the game, as its file has it.
SingleLevelProfile PackagedLevel(int id);

/// A sketched level that waits for its first tap, without a display:
///
///   TestBoard board(LevelSketch({"B G G",
///                                "R R Y"}).Objective("BLUE_PIECE", 9));
///   board.Tap(0, 0);
///   EXPECT_EQ(board.Tokens(), (Rows{". . G",
///                                   "B G Y"}));
///
/// The game's rules hold: a board without a move is shuffled, or lost (see `GetStatus`), after the
/// turn that left it so. A sketch without objectives is never won. To look into a turn, `Touch`,
/// then `Step` or `RunUntil`.
class TestBoard : public TestGame, public HeadlessBoard {
 public:
  struct Options {
    int seed = 1;
    bool silent = true;  ///< otherwise effects are taken from the pools and clips are played
  };
  explicit TestBoard(const SingleLevelProfile& level) : TestBoard(level, Options()) {}
  TestBoard(SingleLevelProfile level, Options options);

  /// Plays the whole turn, until the board is at rest. False if the tap was no move.
  bool Tap(int row, int column);
  void Touch(int row, int column) const { HeadlessBoard::Touch({row, column}); }

  /// The top row first; the last is row 0.
  Rows Tokens() const;
  std::string Token(int row, int column) const;
  Board& Grid() const { return *Manager()->CurrentBoard(); }
  Ref<BoardBaseObject> Piece(int row, int column) const { return Grid().GetPiece(row, column); }
  BoardSessionManager& Session() const { return *Manager()->CurrentSession(); }
  int Left(std::string_view objective) const { return Session().TotalTargets().CountOf(objective); }

  /// All logged errors and exceptions, even those of the set-up.
  const std::vector<std::string>& Errors() const { return *_errors; }

 private:
  std::shared_ptr<std::vector<std::string>> _errors = std::make_shared<std::vector<std::string>>();
};
