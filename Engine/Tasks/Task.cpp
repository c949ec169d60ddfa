#include "Engine/Tasks/Task.h"

#include "Engine/Tasks/Routines.h"

TaskPromise::TaskPromise(TaskState* state, const Counted* object) : _keeper(object), _state(state) {
  Routines::Adopt(_state);
}

void TaskWait::Check() {
  if (!_awaited || _awaited->GetStatus() == TaskState::Status::Stopped) throw Stopped();
  if (std::exception_ptr error = _awaited->Error()) std::rethrow_exception(error);
}

TaskOutcome OutcomeAwaiter::await_resume() {
  if (!_awaited) return {TaskState::Status::Stopped, nullptr};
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
  for (const Task<>& task : tasks) co_await Outcome(task);
  for (const Task<>& task : tasks) co_await task;
}

Task<> DoneTask() { co_return; }
