#pragma once

#include <functional>

#include "Engine/Tasks/Completion.h"

/// The way between the game and our back end. A request arrives at once; its answer comes in the
/// next frame, or later when the way is slow.
struct Connection {
  bool IsOffline = false;
  double DelaySeconds = 0;

  void Deliver(std::function<void()> answer) const;
  template <class T>
  void Deliver(Completion<T> done, T answer) const {
    Deliver([done = std::move(done), answer = std::move(answer)] { done(answer); });
  }
};
