#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>

#include "Engine/Core/Counted.h"
#include "Scripts/Services/Hosted/AuthService.h"

/// Handles the end of one operation of the sign-in service: logs errors, and calls the handler of
/// the error code. A code without a handler uses that of `Failure`.
///   auth.Reload(TaskHandler("Reload", this).AddHandler(AuthError::None, [this] { ... }));
class TaskHandler {
 public:
  /// Does nothing once the owner is gone.
  TaskHandler(std::string taskName, Counted* owner)
      : _taskName(std::move(taskName)), _owner(owner) {}

  using Handler = std::function<void(const AuthOutcome&)>;
  TaskHandler& AddHandler(AuthError code, Handler handler, bool disableErrors = false);
  TaskHandler& AddHandler(AuthError code, std::function<void()> handler,
                          bool disableErrors = false);

  /// The callback for the service. A request whose reply is late has failed.
  operator AuthService::Done() const;
  /// The callback for signing in, whose reply counts however late it comes: it changes the user.
  AuthService::Done HoweverLate() const;

 private:
  void Handle(const AuthOutcome& outcome) const;
  void LogError(const AuthOutcome& outcome) const;

  std::string _taskName;
  Ref<Counted> _owner;
  std::map<AuthError, Handler> _resultHandlers;
  std::set<AuthError> _disableErrors;
};
