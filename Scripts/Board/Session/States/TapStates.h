#pragma once

// The states in which the board takes the player's taps.

#include "Scripts/Board/Model/Directions.h"
#include "Scripts/Board/Session/States/BoardState.h"

class BoardBaseObject;
struct BoosterUIEvent;
struct PopupEvent;
struct TouchEvent;

namespace BoardStates {

/// Turns a lifted finger into the piece under it, as far as tutorials and the scrim allow. While a
/// piece is selected, no other is.
class BoardPieceSelectState : public BoardState {
 public:
  Task<> Begin() override;
  Task<> End() override;

 protected:
  virtual void BeginState() = 0;
  virtual void EndState() = 0;
  /// `cell` is the one that was touched, of the several that a piece may cover.
  virtual void FirstBoardPieceSelected(Ref<BoardBaseObject> piece, BoardCoordinates cell) = 0;
  void ClearSelection() { _firstSelectedBoardPiece = nullptr; }
  /// The change comes with the next update; until then the bar would talk to nobody.
  template <class State>
  void LeaveFor();

 private:
  void TouchEventHandler(const TouchEvent& touch);

  Ref<BoardBaseObject> _firstSelectedBoardPiece;
};

/// Waits for the tap on a group, which is a move, or for the choice of a booster.
class Matchable : public BoardPieceSelectState {
 public:
  /// The automated player moves here, a frame after the beginning: so the pieces see the board
  /// wait, and forget the hits of the last turn.
  Task<> Reason() override;

 private:
  void BeginState() override;
  void EndState() override;
  void FirstBoardPieceSelected(Ref<BoardBaseObject> piece, BoardCoordinates cell) override;
  bool TryMove(const Ref<BoardBaseObject>& piece);
  void BoosterUIEventHandler(const BoosterUIEvent& event);
  /// Whoever reads does not hesitate: his time to find a move begins when the board is free.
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

  Task<> _application;         // from the tap until the booster answers
  bool _usingBooster = false;  // it has been applied
};

}  // namespace BoardStates
