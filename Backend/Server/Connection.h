#pragma once

#include <functional>

#include "Engine/Tasks/Completion.h"

/// Connects the game with our back end. A request arrives at once; its reply comes in the next
/// frame, or later if the connection is slow.
struct Connection {
  bool IsOffline = false;
  bool IsDead = false;  ///< offline, but the device does not know it
  double DelaySeconds = 0;

  void Deliver(std::function<void()> answer) const;
  template <class T>
  void Deliver(Completion<T> done, T answer) const {
    Deliver([done = std::move(done), answer = std::move(answer)] { done(answer); });
  }
};
