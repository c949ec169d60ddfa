#pragma once

#include <functional>
#include <map>
#include <typeindex>
#include <vector>

#include "Engine/Core/Counted.h"
#include "Engine/Core/Signal.h"
#include "Engine/Tasks/Task.h"

class QVStateMachineBase;

/// The steps of a state, each of which may take many frames.
class QVStateBase : public Counted {
 public:
  virtual void Init() {}
  virtual Task<> Begin() { return DoneTask(); }
  /// Decides whether to leave.
  virtual Task<> Reason() { return DoneTask(); }
  virtual Task<> Update(float deltaTime) { return DoneTask(); }
  virtual Task<> End() { return DoneTask(); }

 protected:
  Ref<QVStateMachineBase> _machine;

 private:
  friend class QVStateMachineBase;
};

/// Holds one state of each class. Changes the state only after the current one's update.
class QVStateMachineBase : public Counted {
 public:
  Task<> Update(float deltaTime);
  /// Does not replace a pending request, unless forced.
  template <class State>
  void SetNextState(bool forceNextState = false) {
    SetNextState(typeid(State), forceNextState);
  }
  void SetNextState(std::type_index state, bool forceNextState);
  /// Any of the machine's states, current or not.
  template <class State>
  State& GetState() const {
    return dynamic_cast<State&>(*_states.at(typeid(State)));
  }

  const Ref<QVStateBase>& CurrentState() const { return _currentState; }
  const Ref<QVStateBase>& PreviousState() const { return _previousState; }
  /// Whether a change is pending: a further request would be dropped.
  bool HasNextState() const { return static_cast<bool>(_nextState); }
  /// Called before the new state begins.
  Signal<> OnStateChanged;

 protected:
  /// The first state becomes the current one. The caller must begin it.
  void AddStates(std::vector<Owner<QVStateBase>> states);

 private:
  Task<> ChangeState(Ref<QVStateBase> state);

  std::map<std::type_index, Owner<QVStateBase>> _states;
  Ref<QVStateBase> _currentState, _previousState, _nextState;
};

template <class T>
class QVStateMachine;

/// A state that works on a `T`.
template <class T>
class QVState : public QVStateBase {
 protected:
  Ref<T> _context;

 private:
  friend class QVStateMachine<T>;
};

template <class T>
class QVStateMachine : public QVStateMachineBase {
 public:
  QVStateMachine(const Ref<T>& context, std::vector<Owner<QVState<T>>> states) {
    std::vector<Owner<QVStateBase>> bound;
    for (Owner<QVState<T>>& state : states) {
      state->_context = context;
      bound.emplace_back(std::move(state));
    }
    AddStates(std::move(bound));
  }
};
