#pragma once

#include <functional>
#include <utility>

#include "Engine/Tasks/Completion.h"
#include "Engine/Time/Timers.h"

/// How long the player has to wait for a reply. On a dead line, as in a tunnel, the services
/// themselves give up only after a minute.
namespace Patience {

constexpr double Seconds = 15;

/// A callback for a service: `done` gets the reply, or `ifLate` if none has come in time. A later
/// reply is dropped, as if it had got lost on the way.
template <class T>
std::function<void(T)> With(Completion<T> done, T ifLate, double seconds = Seconds) {
  Timer end = Timers::AfterReal(seconds, [done, ifLate] {
    if (done) done(ifLate);
  });
  return [done, end](T reply) mutable {
    end.Cancel();
    if (done) done(std::move(reply));
  };
}

}  // namespace Patience
