#pragma once

#include <functional>
#include <memory>
#include <tuple>

/// Calls its completion when several pieces of parallel work have ended. Copies share the count.
/// Its maker retains it, too, so that it cannot complete before all work has begun:
///   Handler<> all([this] { ShowContent(); });
///   all.Retain();
///   for (auto& icon : icons) icon.Load([all = all.Retain()] { all.Release(); });
///   all.Release();
/// The arguments for the completion are given at the beginning.
template <class... Args>
class Handler {
 public:
  explicit Handler(std::function<void(Args...)> onRelease, Args... args)
      : _state(std::make_shared<State>(State{std::move(onRelease), {std::move(args)...}, 0})) {}

  const Handler& Retain(int amount = 1) const {
    _state->counter += amount;
    return *this;
  }
  /// True for the release that ends the last piece of work.
  bool TryRelease() const { return _state->counter-- == 1; }
  void Release() const {
    if (!TryRelease()) return;
    std::shared_ptr<State> state = _state;  // the completion may drop the last copy
    if (state->onRelease) std::apply(state->onRelease, state->args);
  }
  void SetOnRelease(std::function<void(Args...)> onRelease) const {
    _state->onRelease = std::move(onRelease);
  }

 private:
  struct State {
    std::function<void(Args...)> onRelease;
    std::tuple<Args...> args;
    int counter;
  };
  std::shared_ptr<State> _state;
};
