#include "Engine/Tasks/TaskState.h"

#include "Engine/Core/Log.h"
#include "Engine/Tasks/Scheduler.h"

namespace {

TaskState* newest = nullptr;
std::uint64_t lastNumber = 0;

}  // namespace

TaskState::TaskState() : _next(newest), _number(++lastNumber) {
  if (newest) newest->_previous = this;
  newest = this;
}

TaskState::~TaskState() {
  if (!HasEnded()) End(Status::Stopped);
}

std::exception_ptr TaskState::Error() {
  _errorSeen = true;
  return _error;
}

void TaskState::Stop() {
  if (HasEnded()) return;
  TaskRef self(this);
  End(Status::Stopped);
  if (_frame) Scheduler::Discard(self);
}

void TaskState::Sleep(std::coroutine_handle<> frame) {
  _frame = frame;
  if (_status == Status::Stopped) Scheduler::Discard(TaskRef(this));
}

void TaskState::Fail(std::exception_ptr error) {
  try {
    std::rethrow_exception(error);
  } catch (const Stopped&) {
    if (!HasEnded()) End(Status::Stopped);
    return;
  } catch (...) {
    if (HasEnded()) return Log::CurrentException("stopped task");
  }
  _error = error;
  if (_waiters.empty()) Scheduler::ReportUnlessSeen(TaskRef(this));
  End(Status::Failed);
}

void TaskState::EndOfBody() {
  _frame = {};
  if (!HasEnded()) End(Status::Done);
}

void TaskState::AddWaiter(TaskState& waiter) { _waiters.push_back(TaskRef(&waiter)); }

void TaskState::DropHolder() {
  if (--_holders == 0 && !HasEnded() && Scheduler::IsTakenAlong(*this)) Stop();
}

void TaskState::End(Status status) {
  _status = status;
  (_previous ? _previous->_next : newest) = _next;
  if (_next) _next->_previous = _previous;
  _previous = _next = nullptr;
  for (TaskRef& waiter : std::exchange(_waiters, {})) Scheduler::GoOn(std::move(waiter));
}

int Scheduler::RunningCount() {
  int count = 0;
  for (TaskState* task = newest; task; task = task->_next) ++count;
  return count;
}

void Scheduler::Clear() {
  StepScope step;
  while (newest) newest->Stop();
}
