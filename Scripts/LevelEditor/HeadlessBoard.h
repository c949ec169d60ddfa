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

/// Plays levels without a display, for tools and tests: the game's own states in edit mode, with
/// silent effects, in frames of a 60th of a second that it runs itself.
class HeadlessBoard {
 public:
  enum class Status { Playing, Won, Lost, Failed };

  /// The engine has no scene yet, and a clock that is turned.
  explicit HeadlessBoard(Engine& engine);
  ~HeadlessBoard();
  HeadlessBoard(const HeadlessBoard&) = delete;

  /// Sets a level up, in place of the last one, and settles. `seed` starts all sources of chance.
  void Start(LevelProfile level, int seed, std::vector<BoosterType> prelevelBoosters = {});

  /// From now on a frame is as long as the engine allows. The rules are the same, but cells may be
  /// refilled in another order: a seed need not give the boards that it gives otherwise.
  void Hurry();

  // Moves. Each answers whether it was one, and settles.
  /// The player's tap, once the board is at rest. Throws `std::runtime_error` when it is no move.
  bool PlayMove(BoardPlayer& player);
  /// As a finger does, once the board is at rest.
  bool Tap(BoardCoordinates cell);
  bool PlayAutomatedMove();
  /// Chooses a breaker and taps a cell with it, whether or not pieces still fall. That is no move:
  /// answers whether it took the piece, and puts it back otherwise.
  bool UseBreaker(BoosterType type, BoardCoordinates cell);

  /// Only lifts a finger over the cell, whatever the board is doing; no frame runs.
  void Touch(BoardCoordinates cell) const;
  /// Runs frames until the board waits for a tap or the play is over. Pieces may still be falling.
  void Settle();
  /// The same, and on until nothing moves and no cell is locked.
  void ComeToRest();
  /// Throws `std::runtime_error` when that takes ten minutes of game time.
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
  int _playsBefore = 0;  // that had ended when this one began
};
