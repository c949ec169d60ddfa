#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Core/Ref.h"
#include "Scripts/Board/Model/Levels/Level.h"

class BoardManager;
class BoardPlayer;
class Engine;
class LevelTestManager;

/// Plays levels without a display, for tools and tests. It runs the game's own states in edit mode,
/// without effects, in frames of a 60th of a second.
class HeadlessBoard {
 public:
  enum class Status { Playing, Won, Lost, Failed };

  /// The engine must have no scene yet, and a clock that tests turn.
  explicit HeadlessBoard(Engine& engine);
  ~HeadlessBoard();
  HeadlessBoard(const HeadlessBoard&) = delete;

  /// Replaces the last level by this one, and settles. `seed` decides all random numbers.
  void Start(LevelProfile level, int seed, std::vector<BoosterType> prelevelBoosters = {});

  /// Makes each frame as long as the engine allows. The rules stay the same, but cells may refill
  /// in another order, so a seed may give other boards.
  void Hurry();

  // Moves. Each settles, and returns whether a move was made.
  /// Makes the player's tap when the board is at rest. Throws `std::runtime_error` if that is no
  /// move.
  bool PlayMove(BoardPlayer& player);
  /// Taps the cell when the board is at rest.
  bool Tap(BoardCoordinates cell);
  bool PlayAutomatedMove();
  /// Chooses a breaker and taps a cell with it, also while pieces fall. That is no move. Returns
  /// whether the breaker was used; if not, it is put back.
  bool UseBreaker(BoosterType type, BoardCoordinates cell);

  /// Lifts a finger over the cell, whatever the board is doing. Runs no frame.
  void Touch(BoardCoordinates cell) const;
  /// Runs frames until the board takes a tap or the play is over. Pieces may still be falling.
  void Settle();
  /// Runs frames until the board takes a tap, nothing moves and no cell is locked, or the play has
  /// failed.
  void ComeToRest();
  /// Throws `std::runtime_error` after ten minutes of game time.
  void RunUntil(const std::function<bool()>& condition);

  Status GetStatus() const;
  const Ref<BoardManager>& Manager() const { return _manager; }
  const Ref<LevelTestManager>& Tests() const { return _tests; }

 private:
  bool TapAtRest(BoardCoordinates cell);
  void RunFrame();
  bool IsWaiting() const;
  int MovesMade() const;

  Engine& _engine;
  Ref<LevelTestManager> _tests;
  Ref<BoardManager> _manager;
  int _framesPerSecond = 60;
  int _playsBefore = 0;  // plays that ended before this one began
};
