#pragma once

#include <functional>
#include <string_view>

#include "Engine/Tasks/TaskState.h"

/// Decides when sleeping tasks go on. The frame loop calls it; game code uses tasks and waits.
class Scheduler {
 public:
  /// Runs one call into game code as a step; what escapes it is logged with `place`.
  static void Step(std::string_view place, const std::function<void()>& call);

  /// `task` goes on when the running step is over, after those who awaited finished tasks.
  static void Release(TaskRef task);
  /// The same for a call instead of a task.
  static void Release(std::function<void()> call);
  /// Resumes a sleeping task at once; only for calls that `Release` has put off.
  static void ResumeNow(const TaskRef& task) { Resume(*task); }

  enum class Moment { NextFrame, EndOfFrame };
  static void SleepUntil(Moment moment, TaskRef task);
  static void SleepUntil(double time, bool unscaled, TaskRef task);
  static void SleepUntil(class Until& condition, TaskRef task);

  // For the frame loop.
  /// Resumes, in the order in which they began to wait, all whose wait is over.
  static void ResumeDue();
  static void ResumeEndOfFrame();
  /// Logs the errors of this frame that nobody has awaited.
  static void ReportUnseenErrors();
  /// Stops everything and drops what waits.
  static void Clear();

 private:
  friend class TaskState;
  friend class StepScope;
  static void GoOn(TaskRef waiter);      // it awaited a task that has ended
  static void Discard(TaskRef stopped);  // its frame goes at the end of the step
  static void ReportUnlessExpected(TaskRef failed);
  static void Resume(TaskState& task);
  static void FinishStep();
  static void DropAll();
};

/// Marks one call of the frame loop into game code; at its end, everybody whom the call released
/// goes on. Within another step it is part of that one.
class StepScope {
 public:
  StepScope();
  ~StepScope();
  StepScope(const StepScope&) = delete;
};
