#pragma once

#include <exception>
#include <functional>
#include <optional>
#include <string>

#include "Engine/Tasks/Task.h"

/// Goes on when a task has ended in any way. Stop the returned task, and the action never runs.
Task<> MainThreadContinue(Task<> task, std::function<void()> action);

namespace TaskExtensions {

/// Logs "message: error" for a task that failed.
void LogException(const TaskHandle& task, const std::string& message);
/// The same for each error that lies within the task's error.
void LogInnerExceptions(const TaskHandle& task, const std::string& message);

void VisitErrors(const std::exception_ptr& error,
                 const std::function<void(const std::exception&)>& visit);

/// The first error of a kind in what made a task fail, itself or within it; none without one.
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

/// The action receives the task, and looks itself whether it failed.
template <class T>
Task<> MainThreadContinue(const Task<T>& task, std::function<void(const Task<T>&)> action) {
  return MainThreadContinue(Task<>(task), [task, action = std::move(action)] {
    if (action) action(task);
  });
}

/// The action receives the result. The error of a task that failed is logged, and the action
/// receives none, so that nobody waits for ever.
template <class T>
Task<> MainThreadContinue(const Task<T>& task, std::function<void(T)> action) {
  return MainThreadContinue(Task<>(task), [task, action = std::move(action)] {
    TaskExtensions::LogException(task, "[MTC] Exception");
    TaskExtensions::LogInnerExceptions(task, "[MTC] Exception");
    if (action) action(task.IsDone() ? task.Result() : T());
  });
}
