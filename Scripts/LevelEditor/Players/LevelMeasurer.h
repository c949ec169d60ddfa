#pragma once

#include "Scripts/Board/Model/Levels/Level.h"
#include "Scripts/LevelEditor/Players/BoardPlayer.h"
#include "Scripts/LevelEditor/Players/LevelFigures.h"

class HeadlessBoard;
struct LevelEvent;

/// Lets the two players play one level again and again. The same order gives the same figures.
/// Throws `std::runtime_error`, naming the seed, when a play breaks down.
class LevelMeasurer {
 public:
  struct Order {
    /// The careful player's share for which the moves are chosen; without it they are the level's.
    std::optional<float> wantedWins;
    int leastMoves = 15, mostMoves = 35;
    int plays = 200;  ///< of each run of the careful player
    int carelessPlays = 200;
    /// How many lost plays `winsByMoves` shall tell of; it is measured for this or for chosen
    /// moves.
    int losses = 0;
  };

  /// Sets the board to hurry.
  LevelMeasurer(HeadlessBoard& board, LevelProfile level);
  ~LevelMeasurer();
  LevelMeasurer(const LevelMeasurer&) = delete;

  LevelFigures Measure(const Order& order);
  /// With the level's moves; `seed` starts the chance of board and player, as a winning seed does.
  PlayRecord Play(PlayerKind kind, int seed);

 private:
  std::vector<PlayRecord> PlayMany(PlayerKind kind, int firstSeed, int plays);
  PlayRecord PlayOut(BoardPlayer& player, int seed);
  void MeasureByMoves(const Order& order, LevelFigures& figures);
  int MovesFor(const std::vector<float>& winsByMoves, const Order& order) const;
  bool Suits(int moves) const;
  void OnLevelEvent(const LevelEvent& event);

  HeadlessBoard& _board;
  LevelProfile _level;
  const int _designedMoves;
  int _shuffles = 0;
};
