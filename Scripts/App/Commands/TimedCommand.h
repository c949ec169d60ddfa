#pragma once

#include <cstdint>

#include "Engine/Time/Timers.h"
#include "Scripts/App/Commands/AbstractCommand.h"

/// A command that reports each time-out to the analytics, but goes on.
class TimedCommand : public AbstractCommand {
 public:
  ~TimedCommand() override { _timer.Cancel(); }

  void Execute() override;
  void Complete() override;
  void Pause() { _isPaused = true; }
  void UnPause() { _isPaused = false; }

  std::int64_t TimeoutMs() const { return _timeoutMs; }
  void SetTimeoutMs(std::int64_t milliseconds) { _timeoutMs = milliseconds; }

 protected:
  /// Whether nothing can end the command any more. Asked every second.
  virtual bool IsAbandoned() const { return false; }

 private:
  void OnTimerTick();

  std::int64_t _timeoutMs = 5000;
  std::int64_t _elapsedTimeMs = 0;
  Timer _timer;
  bool _isPaused = false;
};
