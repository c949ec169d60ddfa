#include "Engine/Tasks/TaskState.h"

#include "Engine/Core/Log.h"
#include "Engine/Tasks/Scheduler.h"

namespace {

TaskState* newest = nullptr;
std::uint64_t lastNumber = 0;
/// While a stopped task's locals are destroyed: the newest task that may stop with it. Tasks that
/// their destructors begin go on.
std::uint64_t lastTakenAlong = 0;

}  // namespace

TaskState::TaskState() : _next(newest), _number(++lastNumber) {
  if (newest) newest->_previous = this;
  newest = this;
}

TaskState::~TaskState() {
  if (!HasEnded()) End(Status::Stopped);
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

void TaskState::Fail() {
  try {
    throw;
  } catch (const Stopped&) {
    if (!HasEnded()) End(Status::Stopped);
  } catch (...) {
    if (HasEnded()) return Log::CurrentException(_place.function_name());
    _error = std::current_exception();
    Scheduler::ReportUnlessExpected(TaskRef(this));
    End(Status::Failed);
  }
}

void TaskState::EndOfBody() {
  if (!HasEnded()) End(Status::Done);
  _object = Keeper();
}

void TaskState::AddWaiter(TaskState& waiter) { _waiters.push_back(TaskRef(&waiter)); }

void TaskState::DropHolder() {
  if (--_holders == 0 && _number <= lastTakenAlong) Stop();
}

void TaskState::End(Status status) {
  _status = status;
  (_previous ? _previous->_next : newest) = _next;
  if (_next) _next->_previous = _previous;
  _previous = _next = nullptr;
  for (TaskRef& waiter : std::exchange(_waiters, {})) Scheduler::GoOn(std::move(waiter));
}

void TaskState::DestroyFrame() {
  auto frame = std::exchange(_frame, {});
  if (!frame) return;
  lastTakenAlong = lastNumber;
  frame.destroy();
  lastTakenAlong = 0;
  _object = Keeper();  // only now, so tasks that the object holds go on
}

void Scheduler::Clear() {
  ReportUnseenErrors();
  // Destructors may begin new tasks. The limit stops one that always does.
  for (int round = 0; newest && round < 10; ++round) {
    StepScope step;
    while (newest) newest->Stop();
  }
  DropAll();
}
