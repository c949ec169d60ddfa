#include "Scripts/App/Core/ThreadManager.h"

#include "Engine/Core/Format.h"
#include "Engine/Tasks/MainThread.h"
#include "Scripts/App/Core/DebugLog.h"

void ThreadManager::InvokeOnMainThread(const std::function<void()>& action) {
  if (action) MainThread::Call(action);
}

Timer MainThreadContinue(TimeSpan delay, std::function<void()> action) {
  if (delay <= TimeSpan()) {
    DebugLog::LogError(
        Format("[MainThreadContinue] Negative time span: {0} ms", delay.milliseconds));
    return {};
  }
  return Timers::AfterReal(delay.TotalSeconds(), std::move(action));
}
