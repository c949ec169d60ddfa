#pragma once

#include <functional>
#include <memory>
#include <utility>

#include "Engine/Tasks/Scheduler.h"
#include "Engine/Tasks/Task.h"

void ReportSecondAnswer();
void AnswerLater(std::function<void()> answer);

/// A callback that is called exactly once. A second call is dropped and logged. If the last copy is
/// destroyed without a call, the callback gets the fallback in the next frame, so that nobody waits
/// forever.
template <class T>
class Completion {
 public:
  Completion() = default;
  /// `ifDropped` is the fallback: false, none or an empty result.
  Completion(std::function<void(T)> then, T ifDropped = T()) {
    if (then) _once = std::make_shared<Once>(std::move(then), std::move(ifDropped));
  }
  template <class F>
    requires(std::is_invocable_v<F, T> && !std::is_same_v<std::remove_cvref_t<F>, Completion>)
  Completion(F&& then) : Completion(std::function<void(T)>(std::forward<F>(then))) {}

  void operator()(T answer) const {
    if (!_once) return;
    if (auto then = std::exchange(_once->then, nullptr))
      then(std::move(answer));
    else
      ReportSecondAnswer();
  }
  explicit operator bool() const { return _once && _once->then; }

 private:
  struct Once {
    std::function<void(T)> then;
    T ifDropped;
    Once(std::function<void(T)> then, T ifDropped)
        : then(std::move(then)), ifDropped(std::move(ifDropped)) {}
    ~Once() {
      if (then)
        AnswerLater([then = std::move(then), answer = std::move(ifDropped)]() mutable {
          then(std::move(answer));
        });
    }
  };
  std::shared_ptr<Once> _once;
};

/// Lets a task wait for a callback:
///   Answer<bool> saved;
///   store.Save(record, saved);
///   if (co_await saved) ...
template <class T>
class Answer {
 public:
  operator Completion<T>() const {
    return Completion<T>([state = _state](T value) {
      state->value.emplace(std::move(value));
      if (state->waiter) Scheduler::Release(std::exchange(state->waiter, TaskRef()));
    });
  }

  bool await_ready() const { return _state->value.has_value(); }
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> waiter) {
    waiter.promise().State().Sleep(waiter);
    _state->waiter = TaskRef(&waiter.promise().State());
  }
  T await_resume() { return std::move(*_state->value); }

 private:
  struct State {
    std::optional<T> value;
    TaskRef waiter;
  };
  std::shared_ptr<State> _state = std::make_shared<State>();
};
