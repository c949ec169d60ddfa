#pragma once

#include "Scripts/LevelEditor/Players/BoardPlayer.h"

class BoardManager;
class Fingertip;

/// Plays the level that is on the screen with a `Fingertip`, for tools and tests. Throws
/// std::runtime_error when there is none, or when it does not answer.
class BoardFinger {
 public:
  explicit BoardFinger(Fingertip& finger) : _finger(finger) {}
  static BoardManager& Level();

  /// While a level is on its way, and its banner shown.
  void AwaitFirstMove();
  void Tap(int row, int column);
  /// Waits until the board takes a tap; false when the level is won or lost instead.
  bool Settle();
  /// Until nothing falls any more.
  void AwaitRest();
  /// Taps what that player chooses, each time the board is at rest, until the level is over at the
  /// latest.
  void Play(int moves, PlayerKind kind = PlayerKind::Careful);

 private:
  Fingertip& _finger;
};
