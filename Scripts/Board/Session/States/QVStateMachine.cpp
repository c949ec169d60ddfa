/*
 * Runs one state at a time and changes it in a single place, the end of an update. A request only
 * notes the pending state; Update lets the current state reason and update, then ends it and
 * begins the pending one. Hence a state can ask to leave in mid-step and still finish that step.
 */
#include "Scripts/Board/Session/States/QVStateMachine.h"

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"

void QVStateMachineBase::AddStates(std::vector<Owner<QVStateBase>> states) {
  if (states.empty()) {
    DebugLog::LogError("No states are defined, state machine needs at least one state!");
    return;
  }
  const QVStateBase& first = *states.front();
  std::type_index firstClass = typeid(first);
  for (Owner<QVStateBase>& owned : states) {
    QVStateBase& state = *owned;
    state._machine = this;
    // The state enters the map only after this, so Init can look up the states listed before it,
    // but not itself or later ones.
    state.Init();
    _states[typeid(state)] = std::move(owned);
  }
  _currentState = _states[firstClass];
}

Task<> QVStateMachineBase::Update(float deltaTime) {
  if (!_currentState) co_return;
  co_await _currentState->Reason();
  co_await _currentState->Update(deltaTime);
  while (_nextState) co_await ChangeState(std::exchange(_nextState, nullptr));
}

void QVStateMachineBase::SetNextState(std::type_index state, bool forceNextState) {
  auto found = _states.find(state);
  if (found == _states.end()) {
    DebugLog::LogError(Format("{0}: state {1} does not exist!", ReadableName(typeid(*this).name()),
                              ReadableName(state.name())));
  } else if (const QVStateBase* pending = _nextState.OrNull(); pending && !forceNextState) {
    DebugLog::LogWarning(
        "Will not override existing next state unless forceNextState is true. Next state is: " +
        ReadableName(typeid(*pending).name()));
  } else {
    _nextState = found->second;
  }
}

Task<> QVStateMachineBase::ChangeState(Ref<QVStateBase> state) {
  // A request for the current state does nothing: the state neither ends nor begins again.
  if (state == _currentState) co_return;
  co_await _currentState->End();
  _previousState = std::exchange(_currentState, state);
  OnStateChanged();
  co_await state->Begin();
}
