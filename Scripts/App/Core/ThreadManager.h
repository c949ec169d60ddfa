#pragma once

#include <functional>

#include "Engine/Time/Timers.h"
#include "Scripts/App/Core/TimeSpan.h"

namespace ThreadManager {

/// Returns when the main thread has run the action: at once there, in the next frame elsewhere.
void InvokeOnMainThread(const std::function<void()>& action);

}  // namespace ThreadManager

/// Runs an action on the main thread after a real time, unless cancelled. Logs an error and drops
/// the action if the delay is 0 or less.
Timer MainThreadContinue(TimeSpan delay, std::function<void()> action);
