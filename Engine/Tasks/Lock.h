#pragma once

#include <deque>
#include <memory>

#include "Engine/Tasks/Scheduler.h"
#include "Engine/Tasks/Task.h"

/// A fair lock for tasks: `auto guard = co_await _opening.Take();`. Releasing the guard passes the
/// lock to the task that has waited longest.
class Lock {
  struct State {
    bool taken = false;
    std::deque<TaskRef> waiting;
    void Open(const std::shared_ptr<State>& self);
    void Pass();
  };

 public:
  /// Holds the lock for as long as it lives.
  class Guard {
   public:
    Guard() = default;
    Guard(Guard&& other) noexcept = default;
    Guard& operator=(Guard other) noexcept {
      std::swap(_state, other._state);
      return *this;
    }
    ~Guard() { Release(); }
    void Release() {
      if (auto state = std::exchange(_state, nullptr)) state->Open(state);
    }

   private:
    friend class Lock;
    explicit Guard(std::shared_ptr<State> state) : _state(std::move(state)) {}
    std::shared_ptr<State> _state;
  };

  class Taking {
   public:
    bool await_ready() { return !std::exchange(_state->taken, true); }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> waiter) {
      waiter.promise().State().Sleep(waiter);
      _state->waiting.push_back(TaskRef(&waiter.promise().State()));
    }
    [[nodiscard]] Guard await_resume() { return Guard(std::move(_state)); }

   private:
    friend class Lock;
    explicit Taking(std::shared_ptr<State> state) : _state(std::move(state)) {}
    std::shared_ptr<State> _state;
  };

  [[nodiscard]] Taking Take() const { return Taking(_state); }
  bool IsTaken() const { return _state->taken; }

 private:
  std::shared_ptr<State> _state = std::make_shared<State>();
};
