#pragma once

// The states in which the board does not wait for the player.

#include "Scripts/Board/Session/States/BoardState.h"

struct GameModeBannerFinishedEvent;

namespace BoardStates {

/// Waits until the level is set up and uncovered, and its banner is over.
class Init : public BoardState {
 public:
  Task<> Begin() override;
  Task<> Reason() override;
  Task<> End() override;

 private:
  void OnBoardDoorsOpened(const GameModeBannerFinishedEvent&);

  bool _gameModeBannerSequenceStarted = false, _gameModeBannerSequenceComplete = false;
};

/// Lets the board settle after a turn, all in `Begin`: collectors, what the pieces do after a move,
/// and the refill.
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
  /// Whether the boosters make sure of a move.
  Task<bool> PlaceDueBoosters();
  /// False if no shuffle brings a move.
  Task<bool> EnsureMove();

  bool _hasBegunToDecide = false;
  Task<> _decision;  // the updates do not wait for it, so that the level can be left
};

/// Updates the hints on the pieces for the next tap.
class Preparation : public BoardState {
 public:
  Task<> Begin() override;
  Task<> Reason() override;
};

}  // namespace BoardStates
