#pragma once

// The states in which the board does not wait for the player.

#include "Scripts/Board/Session/States/BoardState.h"

struct GameModeBannerFinishedEvent;

namespace BoardStates {

/// Waits until the level is set up and uncovered, and its banner has gone by.
class Init : public BoardState {
 public:
  Task<> Begin() override;
  Task<> Reason() override;
  Task<> End() override;

 private:
  void OnBoardDoorsOpened(const GameModeBannerFinishedEvent&);

  bool _gameModeBannerSequenceStarted = false, _gameModeBannerSequenceComplete = false;
};

/// Lets the board settle after a turn, all while it begins: collectors, what the pieces do after a
/// move, and the refill.
class Unstable : public BoardState {
 public:
  Task<> Begin() override;

 private:
  /// Whether the collectors take anything.
  bool EvaluateBoard();
  Task<bool> OnPostTurn();
  void ToStableState();

  bool _isFirstVisit = true;
};

/// Decides what the settled board means: more matches, a win, a loss, boosters, a shuffle, or just
/// the next turn.
class Stable : public BoardState {
 public:
  Task<> Begin() override;
  Task<> Reason() override;
  Task<> End() override;

 private:
  Task<> Decide();
  bool HandlePendingMatches();
  /// Whether there is a move for certain.
  Task<bool> PlaceDueBoosters();
  /// False when no shuffle brings a move.
  Task<bool> EnsureMove();

  bool _hasBegunToDecide = false;
  Task<> _decision;  // runs beside the updates, so that the level can be left meanwhile
};

/// Brings the hints on the pieces up to date for the next tap.
class Preparation : public BoardState {
 public:
  Task<> Begin() override;
  Task<> Reason() override;
};

}  // namespace BoardStates
