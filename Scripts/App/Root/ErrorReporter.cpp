#include "Scripts/App/Root/ErrorReporter.h"

#include "Engine/Tasks/MainThread.h"
#include "Scripts/Analytics/App/AppAnalytics.h"
#include "Scripts/App/Core/LastDone.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

constexpr std::size_t MAX_ERROR_QUEUE_SIZE = 20;
constexpr int MAX_ERROR_SAMPLE_COUNT = 10;
constexpr std::int64_t MIN_ERROR_REPORT_INTERVAL_IN_SECONDS = 1;

bool IsError(const Log::Entry& entry) { return entry.kind >= Log::Kind::Error; }

/// Leaves out the line of `DebugLog`, which would use up the space in a record.
std::string CallersOf(const Log::Entry& error) {
  const std::string& stack = error.stack;
  return stack.starts_with("DebugLog::") ? stack.substr(stack.find('\n') + 1) : stack;
}

}  // namespace

// Two listeners, because none is called for what is logged while it runs: an error of the analytics
// is not recorded again, but still reaches the back end.
ErrorReporter::ErrorReporter()
    : _recording(Log::Listen([](const Log::Entry& entry) {
        if (IsError(entry)) AnalyticsManager::RecordErrorlogEvent(entry.text, CallersOf(entry));
      })),
      _queueing(Log::Listen([this](const Log::Entry& entry) {
        if (IsError(entry)) Queue(entry);
      })) {}

void ErrorReporter::Stop() {
  Log::StopListening(_recording);
  Log::StopListening(_queueing);
}

void ErrorReporter::Queue(const Log::Entry& error) {
  int& samples = _errorSampleCount[std::hash<std::string>()(error.text + error.stack)];
  if (samples < MAX_ERROR_SAMPLE_COUNT) {
    ++samples;
    _errorLogQueue.push_back(ValueMap{{"MESSAGE", error.text}, {"CALLSTACK", error.stack}});
  }
  if (!IsBatchDue()) return;
  // Sent later, so that an error while sending begins the next batch.
  if (Value::List batch = TakeBatch(); !batch.empty())
    MainThread::Post([batch] { PlayerTransactionManager::SendClientErrors(batch); });
}

bool ErrorReporter::IsBatchDue() const {
  std::int64_t now = PlayerClockManager::CurrentEpoch();
  return _errorLogQueue.size() >= MAX_ERROR_QUEUE_SIZE &&
         now - LastDone(_lastErrorReportingTimestamp, now) >=
             MIN_ERROR_REPORT_INTERVAL_IN_SECONDS * 1000;
}

Value::List ErrorReporter::TakeBatch() {
  if (_errorLogQueue.empty() || !AuthManager::Instance().IsAuthenticated()) return {};
  _errorSampleCount.clear();
  _lastErrorReportingTimestamp = PlayerClockManager::CurrentEpoch();
  return std::exchange(_errorLogQueue, {});
}

void ErrorReporter::Flush() {
  if (Value::List batch = TakeBatch(); !batch.empty())
    PlayerTransactionManager::SendClientErrors(std::move(batch));
}
