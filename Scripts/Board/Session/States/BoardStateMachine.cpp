#include "Scripts/Board/Session/States/BoardStateMachine.h"

#include "Engine/Core/Format.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/Matching.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/States/BoardStates.h"

namespace {

template <class... States>
std::vector<Owner<BoardState>> MakeStates() {
  std::vector<Owner<BoardState>> states;
  (states.emplace_back(Make<States>()), ...);
  return states;
}

std::type_index ClassOf(const Ref<QVStateBase>& state) {
  const QVStateBase& object = *state;
  return typeid(object);
}

}  // namespace

void BoardStateMachine::Start() {
  Paused = false;
  _boardCanUpdate = !IsRunning();
  if (IsRunning()) {
    DebugLog::LogError("Attempting to setup existing board state machine before it finishes");
    DebugLog::LogError("Cannot start new state machine update task since it already exists");
    return;
  }
  Setup();
  _updateTask = Run();
}

void BoardStateMachine::Setup() {
  using namespace BoardStates;
  _stateMachine = Make<QVStateMachine<BoardManager>>(
      _boardManager, MakeStates<Init, Unstable, Stable, Matchable, Boosting, Preparation, Matching,
                                Success, Fail, BoardStates::End>());
  _stateMachine->OnStateChanged.Add([this] { StateChanged(); });
}

Task<> BoardStateMachine::End() {
  if (!IsRunning()) return DoneTask();
  _stateMachine->SetNextState<BoardStates::End>(true);
  return _updateTask;
}

void BoardStateMachine::Abandon() {
  _updateTask.Stop();
  _stateMachine.Reset();
}

bool BoardStateMachine::IsBoardInState(std::type_index state) const {
  return IsRunning() && ClassOf(_stateMachine->CurrentState()) == state;
}

void BoardStateMachine::HandlePendingWin() {
  if (_stateMachine) _stateMachine->GetState<BoardStates::Success>().HandleLevelSuccess();
}

Task<> BoardStateMachine::Run() {
  TaskOutcome outcome = co_await Outcome(RunUpdates());
  if (!outcome.IsDone()) {
    DebugLog::LogError(Format("The board has failed: {0}",
                              outcome.error ? outcome.What() : "what it waited for was stopped"));
    HandlePendingWin();
  }
  _stateMachine.Reset();
  if (!outcome.IsDone()) Failed();
}

Task<> BoardStateMachine::RunUpdates() {
  co_await _stateMachine->CurrentState()->Begin();
  double lastUpdate = Clock::Now();
  while (_boardCanUpdate) {
    co_await NextFrame();
    if (Paused || !_boardCanUpdate) continue;
    double before = std::exchange(lastUpdate, Clock::Now());
    co_await _stateMachine->Update(static_cast<float>(lastUpdate - before));
  }
}

void BoardStateMachine::StateChanged() {
  if (IsBoardInState(typeid(BoardStates::End))) _boardCanUpdate = false;
  Events::Raise(BoardStateEvent{.PreviousStateType = ClassOf(_stateMachine->PreviousState()),
                                .CurrentStateType = ClassOf(_stateMachine->CurrentState())});
}
