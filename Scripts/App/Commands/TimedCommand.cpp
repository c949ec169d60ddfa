#include "Scripts/App/Commands/TimedCommand.h"

#include "Scripts/Analytics/Interface/InterfaceAnalytics.h"
#include "Scripts/Services/Remote/ExperimentManager.h"

namespace {

constexpr int TimerTickMs = 1000;

}  // namespace

void TimedCommand::Execute() {
  if (const auto& timeouts = ExperimentManager::Instance().CommandTimeouts()) {
    if (auto own = timeouts->find(ClassName()); own != timeouts->end()) _timeoutMs = own->second;
  }
  _timer = Timers::Every(TimerTickMs / 1000.0, [this] { OnTimerTick(); });
}

void TimedCommand::OnTimerTick() {
  if (IsAbandoned()) return Complete();
  if (_isPaused) return;
  _elapsedTimeMs += TimerTickMs;
  if (_elapsedTimeMs < _timeoutMs) return;
  _elapsedTimeMs = 0;
  AnalyticsManager::RecordCommandTimeout(ClassName(), _timeoutMs);
}

void TimedCommand::Complete() {
  _timer.Cancel();
  AbstractCommand::Complete();
}
