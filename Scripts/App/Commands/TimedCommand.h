#pragma once

#include <cstdint>

#include "Engine/Time/Timers.h"
#include "Scripts/App/Commands/AbstractCommand.h"

/// A command that reports, again and again, when it takes longer than it should. It goes on all the
/// same.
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
  /// Nothing is left that could end it; asked every second.
  virtual bool IsAbandoned() const { return false; }

 private:
  void OnTimerTick();

  std::int64_t _timeoutMs = 5000;
  std::int64_t _elapsedTimeMs = 0;
  Timer _timer;
  bool _isPaused = false;
};
