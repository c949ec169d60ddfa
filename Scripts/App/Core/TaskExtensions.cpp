#include "Scripts/App/Core/TaskExtensions.h"

#include "Scripts/App/Core/DebugLog.h"

Task<> MainThreadContinue(Task<> task, std::function<void()> action) {
  co_await Outcome(task);
  if (action) action();
}

void TaskExtensions::VisitErrors(const std::exception_ptr& error,
                                 const std::function<void(const std::exception&)>& visit) {
  if (!error) return;
  try {
    std::rethrow_exception(error);
  } catch (const std::exception& own) {
    visit(own);
    auto* outer = dynamic_cast<const std::nested_exception*>(&own);
    if (outer) VisitErrors(outer->nested_ptr(), visit);
  } catch (...) {
  }
}

void TaskExtensions::LogException(const TaskHandle& task, const std::string& message) {
  bool isFirst = true;
  if (!task.State()) return;
  VisitErrors(task.State()->Error(), [&](const std::exception& error) {
    if (std::exchange(isFirst, false)) DebugLog::LogError(message + ": " + error.what());
  });
}

void TaskExtensions::LogInnerExceptions(const TaskHandle& task, const std::string& message) {
  bool isFirst = true;
  if (!task.State()) return;
  VisitErrors(task.State()->Error(), [&](const std::exception& error) {
    if (!std::exchange(isFirst, false)) DebugLog::LogError(message + ": " + error.what());
  });
}
