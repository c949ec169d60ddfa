#include "Engine/Tasks/Routines.h"

#include <algorithm>

namespace {

Routines* beginning = nullptr;

}  // namespace

Routines::Beginning::Beginning(Routines& owner) : _outer(std::exchange(beginning, &owner)) {}
Routines::Beginning::~Beginning() { beginning = _outer; }

void Routines::Adopt(const TaskRef& task) {
  if (beginning) std::exchange(beginning, nullptr)->Add(task);
}

void Routines::Add(const TaskRef& task) {
  if (task->HasEnded() || (!_tasks.empty() && _tasks.back().Get() == task.Get())) return;
  if (_tasks.size() == _tasks.capacity())
    std::erase_if(_tasks, [](const TaskRef& old) { return old->HasEnded(); });
  _tasks.push_back(task);
}

void Routines::StopAll() {
  for (TaskRef& task : std::exchange(_tasks, {})) task->Stop();
}
