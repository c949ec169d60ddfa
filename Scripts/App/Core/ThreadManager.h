#pragma once

#include <functional>

#include "Engine/Time/Timers.h"
#include "Scripts/App/Core/TimeSpan.h"

/// Brings work to the main thread.
namespace ThreadManager {

/// Returns when the main thread has run it: at once there, with the next frame elsewhere.
void InvokeOnMainThread(const std::function<void()>& action);

}  // namespace ThreadManager

/// Runs an action on the main thread once a real time has passed; it can be cancelled until then.
/// A delay of 0 or less is an error: it is logged and the action dropped.
Timer MainThreadContinue(TimeSpan delay, std::function<void()> action);
