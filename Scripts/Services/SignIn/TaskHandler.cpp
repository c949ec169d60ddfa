#include "Scripts/Services/SignIn/TaskHandler.h"

#include <cassert>

#include "Engine/Core/Format.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Services/Hosted/Patience.h"

TaskHandler& TaskHandler::AddHandler(AuthError code, Handler handler, bool disableErrors) {
  assert(!_resultHandlers.contains(code));
  _resultHandlers[code] = std::move(handler);
  if (disableErrors) _disableErrors.insert(code);
  return *this;
}

TaskHandler& TaskHandler::AddHandler(AuthError code, std::function<void()> handler,
                                     bool disableErrors) {
  return AddHandler(code, [handler](const AuthOutcome&) { handler(); }, disableErrors);
}

TaskHandler::operator AuthService::Done() const {
  return Patience::With(HoweverLate(), {AuthError::NetworkRequestFailed, "There is no reply"});
}

AuthService::Done TaskHandler::HoweverLate() const {
  return [handler = *this](const AuthOutcome& outcome) { handler.Handle(outcome); };
}

void TaskHandler::Handle(const AuthOutcome& outcome) const {
  if (!_owner) return;
  auto handler = _resultHandlers.find(outcome.Error);
  if (outcome.Error != AuthError::None) {
    if (!_disableErrors.contains(outcome.Error)) LogError(outcome);
    if (handler == _resultHandlers.end()) handler = _resultHandlers.find(AuthError::Failure);
  }
  if (handler == _resultHandlers.end()) return;
  try {
    handler->second(outcome);
  } catch (const std::exception& error) {
    DebugLog::LogError(Format("[AuthManager] {0} Exception: {1}", _taskName, error.what()));
  }
}

void TaskHandler::LogError(const AuthOutcome& outcome) const {
  std::string line = Format("[AuthManager] {0} {1}", _taskName, outcome.Error);
  DebugLog::LogError(outcome.Error == AuthError::Cancelled ? line : line + ": " + outcome.Message);
}
