#pragma once

#include <vector>

#include "Engine/Tasks/TaskState.h"

/// Tasks that stop with their owner: a component, or anything else that keeps such a list.
class Routines {
 public:
  ~Routines() { StopAll(); }

  /// Adds the next task that begins in this scope to the list, before the task's first step.
  class Beginning {
   public:
    explicit Beginning(Routines& owner);
    ~Beginning();
    Beginning(const Beginning&) = delete;

   private:
    Routines* _outer;
  };

  /// Adds a task that has already begun.
  void Add(const TaskRef& task);
  void StopAll();

  /// Promises call this: a new task joins the list that `Beginning` names.
  static void Adopt(const TaskRef& task);

 private:
  std::vector<TaskRef> _tasks;
};
