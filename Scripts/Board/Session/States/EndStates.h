#pragma once

// The states in which an attempt ends.

#include "Scripts/Board/Session/States/BoardState.h"

class PostLevelWinPopupControllerV2;

namespace BoardStates {

/// Is visited twice: to open the celebration and, when that has cleared the board, to end it. The
/// win is booked before that, as soon as the level knows of it.
class Success : public BoardState {
 public:
  Task<> Begin() override;
  Task<> Reason() override;

  // These act once, and only when the session has been won, also before the first visit.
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

/// Offers more moves, or lets the level be lost; stays until moves are added or the level is left.
class Fail : public BoardState {
 public:
  Task<> Begin() override;
  Task<> Reason() override;

 private:
  Task<> OfferMoreMoves();

  bool _showedLossPopup = false;
};

/// The last state of every attempt; its arrival stops the updates.
class End : public BoardState {};

}  // namespace BoardStates
