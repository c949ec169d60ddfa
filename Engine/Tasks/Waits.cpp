#include "Engine/Tasks/Waits.h"

#include "Engine/Time/Clock.h"

void Wait::Begin(TaskState& waiter) const {
  TaskRef task(&waiter);
  switch (_kind) {
    case Kind::Ready:
      break;
    case Kind::EndOfFrame:
      return Scheduler::SleepUntil(Scheduler::Moment::EndOfFrame, std::move(task));
    case Kind::Time:
      if (_seconds <= 1e-6) break;
      return Scheduler::SleepUntil(Clock::Now() + _seconds, false, std::move(task));
    case Kind::UnscaledTime:
      if (_seconds <= 1e-6) break;
      return Scheduler::SleepUntil(Clock::Unscaled() + _seconds, true, std::move(task));
    case Kind::NextFrame:
      break;
  }
  Scheduler::SleepUntil(Scheduler::Moment::NextFrame, std::move(task));
}

bool Until::Test() {
  try {
    return _condition();
  } catch (...) {
    _error = std::current_exception();
    return true;
  }
}
