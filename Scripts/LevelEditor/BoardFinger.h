#pragma once

#include "Scripts/LevelEditor/Players/BoardPlayer.h"

class BoardManager;
class Fingertip;

/// Plays the level on the screen with a `Fingertip`, for tools and tests. Throws std::runtime_error
/// if no level is on the screen, or if its board takes no tap for a minute.
class BoardFinger {
 public:
  explicit BoardFinger(Fingertip& finger) : _finger(finger) {}
  static BoardManager& Level();

  /// Waits while a level loads and shows its banner.
  void AwaitFirstMove();
  void Tap(int row, int column);
  /// Waits until the board takes a tap. False if the level is won or lost instead.
  bool Settle();
  /// Waits until nothing moves.
  void AwaitRest();
  /// Makes up to `moves` moves that a player of this kind chooses, each when the board is at rest.
  /// Stops when the level is over.
  void Play(int moves, PlayerKind kind = PlayerKind::Careful);

 private:
  Fingertip& _finger;
};
