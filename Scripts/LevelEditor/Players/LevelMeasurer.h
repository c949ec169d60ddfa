#pragma once

#include "Scripts/Board/Model/Levels/Level.h"
#include "Scripts/LevelEditor/Players/BoardPlayer.h"
#include "Scripts/LevelEditor/Players/LevelFigures.h"

class HeadlessBoard;
struct LevelEvent;

/// Has the two players play one level many times. The same order gives the same figures. Throws
/// `std::runtime_error`, naming the seed, if a play breaks down.
class LevelMeasurer {
 public:
  struct Order {
    /// The careful player's share of wins for which the moves are chosen; if none, the level's
    /// moves are used.
    std::optional<float> wantedWins;
    int leastMoves = 15, mostMoves = 35;
    int plays = 200;  ///< of each run of the careful player
    int carelessPlays = 200;
    /// How many lost plays `winsByMoves` must include. It is measured only for this or for
    /// `wantedWins`.
    int losses = 0;
  };

  /// Sets the board to hurry.
  LevelMeasurer(HeadlessBoard& board, LevelProfile level);
  ~LevelMeasurer();
  LevelMeasurer(const LevelMeasurer&) = delete;

  LevelFigures Measure(const Order& order);
  /// Plays with the level's moves. `seed` decides all random numbers: a winning seed wins again.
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
