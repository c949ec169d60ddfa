#pragma once

#include <typeindex>

#include "Scripts/Board/Session/States/BoardState.h"

/// Runs the states of one attempt after another: at most one update per frame, never two at once.
/// Raises a `BoardStateEvent` for each change.
class BoardStateMachine : public Counted {
 public:
  explicit BoardStateMachine(Ref<BoardManager> boardManager)
      : _boardManager(std::move(boardManager)) {}

  /// Starts with new states. The last attempt must have finished.
  void Start();
  /// Finishes the running update first. Waits while the machine is paused.
  Task<> End();
  /// Stops without an event, for a level that is left without its clean-up.
  void Abandon();
  bool IsRunning() const { return static_cast<bool>(_stateMachine); }

  bool IsBoardInState(std::type_index state) const;
  template <class State>
  void SetNextState() {
    if (_stateMachine) _stateMachine->SetNextState<State>();
  }
  /// Records a win that is left before its celebration is over.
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
