#pragma once

#include "Scripts/Board/Session/QVStateMachine.h"

class BoardManager;
using BoardState = QVState<BoardManager>;

/// The turn loop: Matchable, Matching, Unstable, Stable, Preparation, and Matchable again.
namespace BoardStates {

/// Lets the board settle after a turn.
class Unstable : public BoardState {};
/// Waits for a tap.
class Matchable : public BoardState {};
/// Waits for the tap that applies the chosen booster.
class Boosting : public BoardState {};

}  // namespace BoardStates
