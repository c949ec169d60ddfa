#pragma once

#include <cstdint>
#include <map>

#include "Engine/Core/Counted.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Value.h"

/// Reports errors in the log to the makers: each at once to the analytics, and in batches to the
/// back end, where equal ones are sent only a few times.
class ErrorReporter : public Counted {
 public:
  ErrorReporter();
  ~ErrorReporter() override { Stop(); }
  void Stop();

  /// Sends all waiting errors now.
  void Flush();

 private:
  void Queue(const Log::Entry& error);
  bool IsBatchDue() const;
  /// Empty if the player is not signed in.
  Value::List TakeBatch();

  int _recording = 0, _queueing = 0;
  Value::List _errorLogQueue;
  std::map<std::size_t, int> _errorSampleCount;
  std::int64_t _lastErrorReportingTimestamp = 0;
};
