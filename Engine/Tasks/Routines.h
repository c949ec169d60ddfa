#pragma once

#include <vector>

#include "Engine/Tasks/TaskState.h"

/// The tasks that end with something: with a component's object, or with whatever else keeps such a
/// list.
class Routines {
 public:
  ~Routines() { StopAll(); }

  /// The next task that begins within this scope belongs to the list, from before its first step
  /// on.
  class Beginning {
   public:
    explicit Beginning(Routines& owner);
    ~Beginning();
    Beginning(const Beginning&) = delete;

   private:
    Routines* _outer;
  };

  /// A task that has begun already.
  void Add(const TaskRef& task);
  void StopAll();

  /// For promises: every new task asks whom it belongs to.
  static void Adopt(const TaskRef& task);

 private:
  std::vector<TaskRef> _tasks;
};
