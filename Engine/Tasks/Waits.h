#pragma once

#include <functional>

#include "Engine/Tasks/Scheduler.h"
#include "Engine/Tasks/Task.h"

/// Waits for a moment or for a time; made by the functions below.
class Wait {
 public:
  enum class Kind { Ready, NextFrame, EndOfFrame, Time, UnscaledTime };
  Wait(Kind kind, double seconds = 0) : _kind(kind), _seconds(seconds) {}

  bool await_ready() const { return _kind == Kind::Ready; }
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> waiter) {
    waiter.promise().State().Sleep(waiter);
    Begin(waiter.promise().State());
  }
  void await_resume() const {}

 private:
  void Begin(TaskState& waiter) const;

  Kind _kind;
  double _seconds;
};

/// Resumes in a frame with a higher number.
inline Wait NextFrame() { return Wait(Wait::Kind::NextFrame); }
/// Resumes after this frame's layout or, if that is over, after the next frame's.
inline Wait EndOfFrame() { return Wait(Wait::Kind::EndOfFrame); }

/// Waits in game time. Even 0 seconds last until the next frame.
inline Wait Seconds(double seconds) { return Wait(Wait::Kind::Time, seconds); }
/// Like `Seconds`, but without the time scale.
inline Wait RealSeconds(double seconds) { return Wait(Wait::Kind::UnscaledTime, seconds); }

/// Like `Seconds`, but 0 and less cost no frame.
inline Wait Delay(double seconds) {
  return seconds > 0 ? Seconds(seconds) : Wait(Wait::Kind::Ready);
}

/// Tests the condition at once, then in each frame.
class Until {
 public:
  explicit Until(std::function<bool()> condition) : _condition(std::move(condition)) {}

  bool await_ready() const { return _condition(); }
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> waiter) {
    waiter.promise().State().Sleep(waiter);
    Scheduler::SleepUntil(*this, TaskRef(&waiter.promise().State()));
  }
  void await_resume() const {
    if (_error) std::rethrow_exception(_error);
  }

 private:
  friend class Scheduler;
  /// A condition that throws resumes the task with its error.
  bool Test();

  std::function<bool()> _condition;
  std::exception_ptr _error;
};
