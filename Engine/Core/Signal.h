#pragma once

#include <algorithm>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "Engine/Core/Log.h"

/// Who wants to hear of something that one object does: clicks, changes of a value, the end of a
/// motion. Listeners may come and go while it is raised; those that come hear the next one. What
/// escapes a listener is logged, and the others hear it all the same.
template <class... Args>
class Signal {
 public:
  using Listener = std::function<void(Args...)>;

  /// A number to take the listener off with.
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
    gone->call = nullptr;  // last, for what it holds may remove others when it goes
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
