#pragma once

#include <cstdint>
#include <map>

#include "Engine/Core/Counted.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Value.h"

/// Tells the game's makers of the errors in its log: each at once in the statistics, and in batches
/// to the back end, where the same error counts only so many times.
class ErrorReporter : public Counted {
 public:
  ErrorReporter();
  ~ErrorReporter() override { Stop(); }
  void Stop();

  /// Sends what waits, however little it is.
  void Flush();

 private:
  void Queue(const Log::Entry& error);
  bool IsBatchDue() const;
  /// Empty while the player is not signed in.
  Value::List TakeBatch();

  int _recording = 0, _queueing = 0;
  Value::List _errorLogQueue;
  std::map<std::size_t, int> _errorSampleCount;
  std::int64_t _lastErrorReportingTimestamp = 0;
};
