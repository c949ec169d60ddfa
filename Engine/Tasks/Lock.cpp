#include "Engine/Tasks/Lock.h"

void Lock::State::Open(const std::shared_ptr<State>& self) {
  if (waiting.empty())
    taken = false;
  else
    Scheduler::Release([self] { self->Pass(); });
}

void Lock::State::Pass() {
  while (!waiting.empty()) {
    TaskRef next = std::move(waiting.front());
    waiting.pop_front();
    if (!next->HasEnded()) return Scheduler::ResumeNow(next);
  }
  taken = false;
}
