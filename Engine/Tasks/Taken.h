#pragma once

#include <utility>

#include "Engine/Tasks/Task.h"

/// Moves out the result of a task that nobody else holds, where a plain `co_await` copies it:
/// `std::string bytes = co_await Taken(Download(name));`
template <class T>
class Taken : public TaskWait {
 public:
  explicit Taken(Task<T>&& task) : TaskWait(TaskRef(task.State())), _task(std::move(task)) {}

  T await_resume() {
    Check();
    return std::move(*static_cast<TaskResult<T>&>(*_awaited).value);
  }

 private:
  Task<T> _task;
};
