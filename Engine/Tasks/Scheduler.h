#pragma once

#include <functional>
#include <string_view>

#include "Engine/Tasks/TaskState.h"

/// Decides when sleeping tasks resume. The frame loop calls it; game code uses tasks and waits.
class Scheduler {
 public:
  /// Runs one call into game code as a step; escaping errors are logged with `place`.
  static void Step(std::string_view place, const std::function<void()>& call);

  /// Resumes `task` at the end of the running step, after those whose awaited task has ended.
  static void Release(TaskRef task);
  /// Runs `call` when a released task would resume.
  static void Release(std::function<void()> call);
  /// Resumes a sleeping task at once. Only for use in a call passed to `Release`.
  static void ResumeNow(const TaskRef& task) { Resume(*task); }

  enum class Moment { NextFrame, EndOfFrame };
  static void SleepUntil(Moment moment, TaskRef task);
  static void SleepUntil(double time, bool unscaled, TaskRef task);
  static void SleepUntil(class Until& condition, TaskRef task);

  // Called by the frame loop.
  /// Resumes all tasks whose wait is over, in the order in which they began to wait.
  static void ResumeDue();
  static void ResumeEndOfFrame();
  /// Logs errors of this frame that no task awaited.
  static void ReportUnseenErrors();
  /// Stops all tasks and drops all waits.
  static void Clear();

 private:
  friend class TaskState;
  friend class StepScope;
  static void GoOn(TaskRef waiter);      // it awaited a task that has ended
  static void Discard(TaskRef stopped);  // its frame is destroyed after the step
  static void ReportUnlessExpected(TaskRef failed);
  static void Resume(TaskState& task);
  static void FinishStep();
  static void DropAll();
};

/// Marks one call from the frame loop into game code. When it ends, the tasks that it released
/// resume. A nested scope belongs to the outer one.
class StepScope {
 public:
  StepScope();
  ~StepScope();
  StepScope(const StepScope&) = delete;
};
