#pragma once

#include <algorithm>

#include "Scripts/Board/Model/Objects/MultiLayeredBlocker.h"
#include "Tests/Scripts/Board/TestBoard.h"

/// A board whose pieces a test hits itself. The pairs below the sketch serve moves that touch
/// nothing else.
class SweetsBoard : public TestBoard {
 public:
  static constexpr int Bottom = 2;

  /// The last objective keeps the level from being won.
  static LevelSketch Sketch(Rows lines) {
    for (std::string& line : lines) {
      for (auto cells = LevelSketch::Words(line).size(); cells < Width; ++cells) line += " #";
    }
    lines.insert(lines.end(), {"# # # # # # # # # # # #", "R R B B R R B B R R B B"});
    return LevelSketch(lines).Moves(20).Objective("PURPLE_PIECE", 99);
  }

  explicit SweetsBoard(const SingleLevelProfile& level, bool silent = true)
      : TestBoard(level, {.silent = silent}) {}

  /// Hits a cell as a rocket does. Lines count from the sketch's last one.
  void Hit(int line, int column, float delay = 0) {
    Manager()->BonusMatch(Grid().GetSlot(Bottom + line, column), delay, false);
  }
  /// Spends a move. The hits before it belong to the same turn.
  void EndTurn() { ASSERT_TRUE(Tap(0, 2 * _pairsUsed++)); }

  Ref<BoardBaseObject> At(int line, int column) const { return Piece(Bottom + line, column); }
  Ref<Slot> Cell(int line, int column) const { return Grid().GetSlot(Bottom + line, column); }
  int Layers(int line, int column) const {
    return At(line, column) ? At(line, column)->As<MultiLayeredBlocker>()->CurrentLayer() : 0;
  }
  int Count(BoardPieceType kind) const {
    return std::ranges::count(Grid().GetAllPieces(), kind,
                              [](const auto& piece) { return piece->Info.Type; });
  }

 private:
  static constexpr std::size_t Width = 12;

  int _pairsUsed = 0;
};
