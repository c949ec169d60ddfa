#pragma once

#include <optional>
#include <string_view>
#include <type_traits>

#include "Engine/Tasks/TaskState.h"

// A task is a coroutine of the game. It starts at once, runs to its first real wait and resumes in
// the frame in which that wait ends.
//
//   Task<bool> Board::Settle() {
//     while (co_await MovePieces()) co_await NextFrame();
//     co_return true;
//   }
//
// Dropping the handle does not stop the task. An error is thrown in the tasks that await this one,
// and logged if there are none.

template <class T = void>
class Task;

/// The part of a task's handle that does not depend on its result.
class TaskHandle {
 public:
  TaskHandle() = default;
  TaskHandle(const TaskHandle& other) : TaskHandle(other._state.Get()) {}
  TaskHandle(TaskHandle&& other) noexcept : _state(std::move(other._state)) {}
  TaskHandle& operator=(TaskHandle other) noexcept {
    std::swap(_state, other._state);
    return *this;
  }
  ~TaskHandle() {
    if (_state) _state->DropHolder();
  }

  /// False if empty or stopped.
  explicit operator bool() const {
    return _state && _state->GetStatus() != TaskState::Status::Stopped;
  }
  bool IsRunning() const { return _state && !_state->HasEnded(); }
  bool IsDone() const { return _state && _state->GetStatus() == TaskState::Status::Done; }
  bool HasFailed() const { return _state && _state->GetStatus() == TaskState::Status::Failed; }
  /// Ends the task and those that await it. Its locals are destroyed after the running step.
  void Stop() {
    if (_state) TaskRef(_state)->Stop();
  }

  TaskState* State() const { return _state.Get(); }

 protected:
  explicit TaskHandle(TaskState* state) : _state(state) {
    if (_state) _state->AddHolder();
  }

  TaskRef _state;
};

/// Sleeps until the awaited task has ended. An empty handle counts as a stopped one.
class TaskWait {
 public:
  explicit TaskWait(TaskRef awaited) : _awaited(std::move(awaited)) {}

  bool await_ready() const { return !_awaited || _awaited->HasEnded(); }
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> waiter) {
    waiter.promise().State().Sleep(waiter);
    _awaited->AddWaiter(waiter.promise().State());
  }

 protected:
  /// Throws if the task failed or was stopped.
  void Check();

  TaskRef _awaited;
};

template <class T>
class TaskResult : public TaskState {
 public:
  std::optional<T> value;
};
template <>
class TaskResult<void> : public TaskState {};

template <class T>
class TaskAwaiter : public TaskWait {
 public:
  using TaskWait::TaskWait;
  T await_resume() {
    Check();
    if constexpr (std::is_copy_constructible_v<T>) {
      return *static_cast<TaskResult<T>&>(*_awaited).value;
    } else if constexpr (!std::is_void_v<T>) {
      return std::move(*static_cast<TaskResult<T>&>(*_awaited).value);
    }
  }
};

/// How a task ended. `co_await Outcome(task)` returns it and never throws.
struct TaskOutcome {
  TaskState::Status status = TaskState::Status::Done;
  std::exception_ptr error;

  bool IsDone() const { return status == TaskState::Status::Done; }
  /// The error's text; empty without one.
  const char* What() const;
};

class OutcomeAwaiter : public TaskWait {
 public:
  using TaskWait::TaskWait;
  TaskOutcome await_resume();
};
inline OutcomeAwaiter Outcome(const TaskHandle& task) {
  return OutcomeAwaiter(TaskRef(task.State()));
}

/// Base of all tasks' promises. That of a member task keeps its object's memory.
class TaskPromise {
 public:
  TaskState& State() { return *_state; }

  std::suspend_never initial_suspend() noexcept { return {}; }
  std::suspend_never final_suspend() noexcept {
    _state->EndOfBody();
    return {};
  }
  void unhandled_exception() { _state->Fail(); }

 protected:
  TaskPromise(TaskState* state, const Counted* object);

  TaskRef _state;
};

template <class T>
class TypedPromise : public TaskPromise {
 public:
  TypedPromise() : TaskPromise(new TaskResult<T>, nullptr) {}
  template <class Self, class... Args>
    requires std::is_base_of_v<Counted, std::remove_cvref_t<Self>>
  explicit TypedPromise(Self& self, Args&...) : TaskPromise(new TaskResult<T>, &self) {}

  Task<T> get_return_object(std::source_location = std::source_location::current());
  template <class Value>
  void return_value(Value&& value) {
    static_cast<TaskResult<T>&>(*_state).value.emplace(std::forward<Value>(value));
  }
};

template <>
class TypedPromise<void> : public TaskPromise {
 public:
  TypedPromise() : TaskPromise(new TaskResult<void>, nullptr) {}
  template <class Self, class... Args>
    requires std::is_base_of_v<Counted, std::remove_cvref_t<Self>>
  explicit TypedPromise(Self& self, Args&...) : TaskPromise(new TaskResult<void>, &self) {}

  Task<void> get_return_object(std::source_location = std::source_location::current());
  void return_void() {}
};

template <class T>
class Task : public TaskHandle {
 public:
  Task() = default;
  TaskAwaiter<T> operator co_await() const { return TaskAwaiter<T>(_state); }
  /// The result of a task that is done.
  const T& Result() const { return *static_cast<TaskResult<T>&>(*_state).value; }

 private:
  friend class TypedPromise<T>;
  using TaskHandle::TaskHandle;
};

template <>
class Task<void> : public TaskHandle {
 public:
  Task() = default;
  /// Any task converts to one without a result.
  template <class T>
  Task(const Task<T>& other) : TaskHandle(other) {}
  TaskAwaiter<void> operator co_await() const { return TaskAwaiter<void>(_state); }

 private:
  friend class TypedPromise<void>;
  using TaskHandle::TaskHandle;
};

template <class T>
Task<T> TypedPromise<T>::get_return_object(std::source_location place) {
  _state->SetPlace(place);
  return Task<T>(_state.Get());
}
inline Task<void> TypedPromise<void>::get_return_object(std::source_location place) {
  _state->SetPlace(place);
  return Task<void>(_state.Get());
}

/// Ends when all tasks have ended, then throws the first failure.
Task<> All(std::vector<Task<>> tasks);
template <class... Tasks>
Task<> All(const Task<>& first, const Tasks&... others) {
  return All(std::vector<Task<>>{first, others...});
}

Task<> DoneTask();

/// Whether T is a reference or a view, whose target may be gone when a task uses it.
template <class T>
constexpr bool IsBorrowed = std::is_reference_v<T> || std::ranges::enable_borrowed_range<T>;

/// Whether a task may take these parameters: nothing borrowed except, first, a `Counted` object,
/// whose memory the task keeps. This also rules out lambdas.
template <class... Args>
constexpr bool AreTaskParameters = true;
template <class First, class... Others>
constexpr bool AreTaskParameters<First, Others...> =
    (!IsBorrowed<First> || std::is_base_of_v<Counted, std::remove_cvref_t<First>>) &&
    !(IsBorrowed<Others> || ...);

template <class T, class... Args>
struct std::coroutine_traits<Task<T>, Args...> {
  static_assert(AreTaskParameters<Args...>,
                "A task takes values, pointers or Refs, no references or views; it is no lambda, "
                "and the class of a member task derives from Component or Counted");
  using promise_type = TypedPromise<T>;
};
