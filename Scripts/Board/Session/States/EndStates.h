#pragma once

// The states in which an attempt ends.

#include "Scripts/Board/Session/States/BoardState.h"

class PostLevelWinPopupControllerV2;

namespace BoardStates {

/// Entered twice: to open the celebration and, when that has cleared the board, to end it. The win
/// is recorded earlier, as soon as the objectives are met.
class Success : public BoardState {
 public:
  Task<> Begin() override;
  Task<> Reason() override;

  // `SecureWin` and `HandleLevelSuccess` work once, and only if the session is won, even before the
  // state is first entered.
  void SecureWin();
  /// Ends the part of the celebration that shows the board.
  void HandleLevelSuccess();

 private:
  bool IsWon() const;
  void ReckonFigures();
  Task<> Celebrate();
  void ExplodeAllPieces();

  bool _isReached = false, _isBoardCleared = false, _isBooked = false, _levelSuccessHandled = false;
  Ref<PostLevelWinPopupControllerV2> _winPopup;
};

/// Offers more moves, or lets the level be lost. Stays until moves are added or the level is left.
class Fail : public BoardState {
 public:
  Task<> Begin() override;
  Task<> Reason() override;

 private:
  Task<> OfferMoreMoves();

  bool _showedLossPopup = false;
};

/// The last state of every attempt. Entering it stops the updates.
class End : public BoardState {};

}  // namespace BoardStates
