#pragma once

#include <typeindex>

#include "Scripts/Board/Session/States/BoardState.h"

/// Runs the states of one attempt after another: at most one update a frame, never two at once.
/// Every switch is told as a `BoardStateEvent`.
class BoardStateMachine : public Counted {
 public:
  explicit BoardStateMachine(Ref<BoardManager> boardManager)
      : _boardManager(std::move(boardManager)) {}

  /// With new states. The last attempt must have finished.
  void Start();
  /// Lets the running update come to its end first, and waits while the machine is paused.
  Task<> End();
  /// For a level that goes without its clean-up: nothing more runs, and nobody is told.
  void Abandon();
  bool IsRunning() const { return static_cast<bool>(_stateMachine); }

  bool IsBoardInState(std::type_index state) const;
  template <class State>
  void SetNextState() {
    if (_stateMachine) _stateMachine->SetNextState<State>();
  }
  /// For a level that is left before its celebration is over.
  void HandlePendingWin();

  bool Paused = false;
  /// A state has failed; the machine has finished, and the board takes no more taps.
  Signal<> Failed;

 private:
  void Setup();
  Task<> Run();
  Task<> RunUpdates();
  void StateChanged();

  Ref<BoardManager> _boardManager;
  Owner<QVStateMachine<BoardManager>> _stateMachine;
  Task<> _updateTask;
  bool _boardCanUpdate = false;
};
