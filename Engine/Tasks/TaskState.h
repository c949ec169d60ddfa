#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>
#include <source_location>
#include <utility>
#include <vector>

#include "Engine/Core/Counted.h"

/// Thrown into whoever awaits a task that was stopped. No std::exception on purpose: game code
/// catches `const std::exception&`, and so lets this pass.
struct Stopped {};

/// What is known of a running or ended coroutine. It lies apart from the coroutine's frame, because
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
  /// Ends with the error that is being handled.
  void Fail();
  void EndOfBody();

  // For waits.
  /// The coroutine sleeps from now on, until the scheduler resumes it.
  void Sleep(std::coroutine_handle<> frame);
  void AddWaiter(TaskState& waiter);
  /// Somebody takes the error if there is one, so it is not logged.
  void ExpectError() { _errorExpected = true; }

  void AddRef() { ++_refs; }
  void Release() {
    if (--_refs == 0) delete this;
  }
  /// Handles that callers hold; a stopped task takes along those that only it held.
  void AddHolder() { ++_holders; }
  void DropHolder();

 private:
  friend class Scheduler;
  void End(Status status);
  void DestroyFrame();

  std::coroutine_handle<> _frame;  // while it sleeps
  Keeper _object;                  // whose member runs
  std::source_location _place;
  std::exception_ptr _error;
  std::vector<class TaskRef> _waiters;
  TaskState *_previous = nullptr, *_next = nullptr;  // all running tasks, for the end of the engine
  std::uint64_t _number;
  std::uint32_t _refs = 0;
  std::uint32_t _holders = 0;
  Status _status = Status::Running;
  bool _errorExpected = false;
};

/// Keeps a task's state, without being one of its holders.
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
