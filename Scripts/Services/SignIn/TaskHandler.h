#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>

#include "Engine/Core/Counted.h"
#include "Scripts/Services/Hosted/AuthService.h"

/// The end of one operation of the sign-in service: logs what went wrong and goes on with the
/// handler of its error code. A code without a handler takes that of `Failure`.
///   auth.Reload(TaskHandler("Reload", this).AddHandler(AuthError::None, [this] { ... }));
class TaskHandler {
 public:
  /// Nothing happens once the owner has gone.
  TaskHandler(std::string taskName, Counted* owner)
      : _taskName(std::move(taskName)), _owner(owner) {}

  using Handler = std::function<void(const AuthOutcome&)>;
  TaskHandler& AddHandler(AuthError code, Handler handler, bool disableErrors = false);
  TaskHandler& AddHandler(AuthError code, std::function<void()> handler,
                          bool disableErrors = false);

  void operator()(const AuthOutcome& outcome) const;

 private:
  void LogError(const AuthOutcome& outcome) const;

  std::string _taskName;
  Ref<Counted> _owner;
  std::map<AuthError, Handler> _resultHandlers;
  std::set<AuthError> _disableErrors;
};
