#include "Engine/Tasks/Task.h"

#include "Engine/Tasks/Routines.h"

TaskPromise::TaskPromise(TaskState* state, const Counted* object) : _state(state) {
  _state->KeepObject(object);
  Routines::Adopt(_state);
}

void TaskWait::Check() {
  if (!_awaited || _awaited->GetStatus() == TaskState::Status::Stopped) throw Stopped();
  _awaited->ExpectError();
  if (_awaited->Error()) std::rethrow_exception(_awaited->Error());
}

TaskOutcome OutcomeAwaiter::await_resume() {
  if (!_awaited) return {TaskState::Status::Stopped, nullptr};
  _awaited->ExpectError();
  return {_awaited->GetStatus(), _awaited->Error()};
}

const char* TaskOutcome::What() const {
  if (!error) return "";
  try {
    std::rethrow_exception(error);
  } catch (const std::exception& e) {
    return e.what();  // lives as long as `error` does
  } catch (...) {
    return "unknown error";
  }
}

Task<> All(std::vector<Task<>> tasks) {
  for (const Task<>& task : tasks) {
    if (task.State()) task.State()->ExpectError();
  }
  TaskOutcome result;
  for (const Task<>& task : tasks) {
    TaskOutcome outcome = co_await Outcome(task);
    if (!outcome.IsDone() && !result.error) result = outcome;  // a failure outranks a stop
  }
  if (result.error) std::rethrow_exception(result.error);
  if (!result.IsDone()) throw Stopped();
}

Task<> DoneTask() { co_return; }
