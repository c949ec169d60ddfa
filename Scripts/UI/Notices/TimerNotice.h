#pragma once

#include <string>

#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/UI/Notices/Notice.h"

/// A notice that counts down while it is out. Templates extend "MapTimerNotice".
class TimerNotice : public Notice {
  FIELDS(Notice)

 public:
  virtual TimeSpan GetTimeRemaining() const = 0;

 protected:
  virtual Task<> UpdateEventPanel();
  virtual void SetTimerText(const std::string& text) = 0;
  /// Whether what is announced still runs.
  virtual bool IsNoticeValid() const = 0;

  void StartTimer() override;
  void StopTimer() override { _timerUpdateRoutine.Stop(); }

 private:
  Task<> _timerUpdateRoutine;
};
