#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "Engine/Core/Log.h"

/// The listeners to one event of one object: a click, a changed value, the end of a motion. They
/// may be added and removed during a call; new ones are first called the next time. Errors that
/// escape a listener are logged, and the other listeners are still called.
template <class... Args>
class Signal {
 public:
  using Listener = std::function<void(Args...)>;

  /// Returns the number for `Remove`.
  int Add(Listener listener) {
    _listeners.push_back(std::make_shared<Entry>(Entry{++_last, std::move(listener)}));
    return _last;
  }
  void Remove(int number) {
    auto found =
        std::ranges::find(_listeners, number, [](const auto& entry) { return entry->number; });
    if (found == _listeners.end()) return;
    auto gone = std::move(*found);
    _listeners.erase(found);
    gone->call = nullptr;  // last, because destroying the call may remove other listeners
  }
  void Clear() {
    for (const auto& entry : std::exchange(_listeners, {})) entry->call = nullptr;
  }
  bool IsEmpty() const { return _listeners.empty(); }

  void operator()(Args... args) const {
    for (const auto& entry : std::vector(_listeners)) {
      if (Listener call = entry->call) Tell(call, args...);
    }
  }

 private:
  static void Tell(const Listener& call, Args&... args) {
    try {
      call(args...);
    } catch (...) {
      Log::CurrentException("listener");
    }
  }

  struct Entry {
    int number;
    Listener call;
  };
  std::vector<std::shared_ptr<Entry>> _listeners;
  int _last = 0;
};
