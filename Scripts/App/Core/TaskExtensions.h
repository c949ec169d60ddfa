#pragma once

#include <exception>
#include <functional>
#include <optional>
#include <string>

#include "Engine/Tasks/Task.h"

/// Runs the action when the task has ended in any way. Stopping the returned task cancels it.
Task<> MainThreadContinue(Task<> task, std::function<void()> action);

namespace TaskExtensions {

/// Logs "message: error" for a task that failed.
void LogException(const TaskHandle& task, const std::string& message);
/// Logs each error that is nested in the task's error.
void LogInnerExceptions(const TaskHandle& task, const std::string& message);

void VisitErrors(const std::exception_ptr& error,
                 const std::function<void(const std::exception&)>& visit);

/// The first `Error` that made a task fail, itself or nested; none if there is none.
template <class Error>
std::optional<Error> FindException(const TaskHandle& task) {
  std::optional<Error> found;
  if (!task.State()) return found;
  VisitErrors(task.State()->Error(), [&](const std::exception& error) {
    const Error* own = dynamic_cast<const Error*>(&error);
    if (own && !found) found = *own;
  });
  return found;
}

}  // namespace TaskExtensions

/// The action gets the task, and checks itself whether it failed.
template <class T>
Task<> MainThreadContinue(const Task<T>& task, std::function<void(const Task<T>&)> action) {
  return MainThreadContinue(Task<>(task), [task, action = std::move(action)] {
    if (action) action(task);
  });
}

/// The action gets the result. If the task failed, its error is logged and the action gets an empty
/// result, so that nobody waits for ever.
template <class T>
Task<> MainThreadContinue(const Task<T>& task, std::function<void(T)> action) {
  return MainThreadContinue(Task<>(task), [task, action = std::move(action)] {
    TaskExtensions::LogException(task, "[MTC] Exception");
    TaskExtensions::LogInnerExceptions(task, "[MTC] Exception");
    if (action) action(task.IsDone() ? task.Result() : T());
  });
}
