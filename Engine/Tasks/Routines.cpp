#include "Engine/Tasks/Routines.h"

#include <algorithm>

namespace {

Routines* beginning = nullptr;

}  // namespace

Routines::Beginning::Beginning(Routines& owner) : _outer(std::exchange(beginning, &owner)) {}
Routines::Beginning::~Beginning() { beginning = _outer; }

void Routines::Adopt(const TaskRef& task) {
  if (!beginning) return;
  auto& tasks = std::exchange(beginning, nullptr)->_tasks;
  std::erase_if(tasks, [](const TaskRef& old) { return old->HasEnded(); });
  tasks.push_back(task);
}

void Routines::StopAll() {
  for (TaskRef& task : std::exchange(_tasks, {})) task->Stop();
}

bool Routines::IsEmpty() const {
  return std::all_of(_tasks.begin(), _tasks.end(),
                     [](const TaskRef& task) { return task->HasEnded(); });
}
