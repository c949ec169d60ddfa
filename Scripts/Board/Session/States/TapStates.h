#pragma once

// The states in which the board takes the player's taps.

#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Session/States/BoardState.h"

class BoardBaseObject;
struct BoosterUIEvent;
struct PopupEvent;
struct TouchEvent;

namespace BoardStates {

/// Finds the piece under a lifted finger, as far as tutorials and the scrim allow. At most one
/// piece is selected.
class BoardPieceSelectState : public BoardState {
 public:
  Task<> Begin() override;
  Task<> End() override;

 protected:
  virtual void BeginState() = 0;
  virtual void EndState() = 0;
  /// `cell` is the touched one of the cells that the piece covers.
  virtual void FirstBoardPieceSelected(Ref<BoardBaseObject> piece, BoardCoordinates cell) = 0;
  void ClearSelection() { _firstSelectedBoardPiece = nullptr; }
  /// Disables the booster bar now: nothing listens to it until the next update changes the state.
  template <class State>
  void LeaveFor();

 private:
  void TouchEventHandler(const TouchEvent& touch);

  Ref<BoardBaseObject> _firstSelectedBoardPiece;
};

/// Waits for the tap on a group, which is a move, or for the choice of a booster.
class Matchable : public BoardPieceSelectState {
 public:
  /// Lets the automated player move, a frame after the beginning. By then the pieces have seen the
  /// board wait, and forgotten the hits of the last turn.
  Task<> Reason() override;

 private:
  void BeginState() override;
  void EndState() override;
  void FirstBoardPieceSelected(Ref<BoardBaseObject> piece, BoardCoordinates cell) override;
  bool TryMove(const Ref<BoardBaseObject>& piece);
  void BoosterUIEventHandler(const BoosterUIEvent& event);
  /// Restarts the wait for the hint when the last popup closes, because the player was reading.
  void PopupEventHandler(const PopupEvent& event);

  double _endTime = 0;
};

/// Waits for the tap that applies the chosen booster, which costs no move.
class Boosting : public BoardPieceSelectState {
 private:
  void BeginState() override;
  void EndState() override;
  void FirstBoardPieceSelected(Ref<BoardBaseObject> piece, BoardCoordinates cell) override;
  Task<> Apply(Ref<BoardBaseObject> piece, BoardCoordinates cell);
  void BoosterUIEventHandler(const BoosterUIEvent& event);
  bool IsBusy() const { return _usingBooster || _application.IsRunning(); }

  Task<> _application;         // from the tap until the booster returns
  bool _usingBooster = false;  // it has been applied
};

}  // namespace BoardStates
