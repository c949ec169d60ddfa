#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>
#include <source_location>
#include <utility>
#include <vector>

#include "Engine/Core/Counted.h"

/// Thrown in tasks that await a stopped one. It is no std::exception on purpose: game code catches
/// `const std::exception&`, which lets this pass.
struct Stopped {};

/// The state of a running or ended coroutine. It is separate from the coroutine's frame because
/// compilers put the frames of calls that finish at once on the caller's stack. Main thread only.
class TaskState {
 public:
  enum class Status : std::uint8_t { Running, Done, Failed, Stopped };

  TaskState();
  TaskState(const TaskState&) = delete;
  virtual ~TaskState();

  Status GetStatus() const { return _status; }
  bool HasEnded() const { return _status != Status::Running; }
  const std::exception_ptr& Error() const { return _error; }
  void Stop();

  // For promises.
  void KeepObject(const Counted* object) { _object = Keeper(object); }
  void SetPlace(const std::source_location& place) { _place = place; }
  /// Ends the task with the error being handled.
  void Fail();
  void EndOfBody();

  // For waits.
  /// Puts the coroutine to sleep until the scheduler resumes it.
  void Sleep(std::coroutine_handle<> frame);
  void AddWaiter(TaskState& waiter);
  /// Keeps an error from being logged, because somebody awaits it.
  void ExpectError() { _errorExpected = true; }

  void AddRef() { ++_refs; }
  void Release() {
    if (--_refs == 0) delete this;
  }
  /// Counts handles. A task that only a stopped task holds stops with it.
  void AddHolder() { ++_holders; }
  void DropHolder();

 private:
  friend class Scheduler;
  void End(Status status);
  void DestroyFrame();

  std::coroutine_handle<> _frame;  // while it sleeps
  Keeper _object;                  // of a member task
  std::source_location _place;
  std::exception_ptr _error;
  std::vector<class TaskRef> _waiters;
  TaskState *_previous = nullptr, *_next = nullptr;  // all running tasks, for `Scheduler::Clear`
  std::uint64_t _number;
  std::uint32_t _refs = 0;
  std::uint32_t _holders = 0;
  Status _status = Status::Running;
  bool _errorExpected = false;
};

/// Keeps a task's state without counting as a holder.
class TaskRef {
 public:
  TaskRef() = default;
  TaskRef(TaskState* state) : _state(state) {
    if (_state) _state->AddRef();
  }
  TaskRef(const TaskRef& other) : TaskRef(other._state) {}
  TaskRef(TaskRef&& other) noexcept : _state(std::exchange(other._state, nullptr)) {}
  TaskRef& operator=(TaskRef other) noexcept {
    std::swap(_state, other._state);
    return *this;
  }
  ~TaskRef() {
    if (_state) _state->Release();
  }

  explicit operator bool() const { return _state != nullptr; }
  TaskState* operator->() const { return _state; }
  TaskState& operator*() const { return *_state; }
  TaskState* Get() const { return _state; }

 private:
  TaskState* _state = nullptr;
};
