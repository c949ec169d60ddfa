#include "Engine/Tasks/Scheduler.h"

#include <algorithm>
#include <deque>
#include <queue>

#include "Engine/Core/Log.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"

namespace {

constexpr double Early = 1e-6;  // without it, rounding can make a wait of 6 frames take 7

struct Sleeper {
  std::uint64_t order = 0;  // earlier waits resume first
  std::int64_t frame = 0;
  TaskRef task;
  Until* condition = nullptr;
};

struct TimedSleeper {
  double end = 0;
  Sleeper sleeper;
  friend bool operator<(const TimedSleeper& a, const TimedSleeper& b) { return a.end > b.end; }
};
using TimeQueue = std::priority_queue<TimedSleeper>;

struct Queues {
  int depth = 0;
  std::uint64_t order = 0;
  std::deque<TaskRef> goingOn;
  std::deque<std::function<void()>> released;
  std::deque<TaskRef> discarded;
  std::vector<TaskRef> failed;

  std::vector<Sleeper> untilNextFrame, untilEndOfFrame, untilCondition;
  TimeQueue untilTime, untilUnscaledTime;
  std::vector<Sleeper> due;  // used in `ResumeDue`; kept to reuse its memory
};
Queues queues;

template <class T>
T TakeFirst(std::deque<T>& queue) {
  T first = std::move(queue.front());
  queue.pop_front();
  return first;
}

std::vector<Sleeper> TakeDue(TimeQueue& sleepers, double now) {
  std::vector<Sleeper> due;
  for (; !sleepers.empty() && sleepers.top().end - Early <= now; sleepers.pop())
    due.push_back(sleepers.top().sleeper);
  return due;
}

/// Keeps `due` in the order in which the waits began.
void Merge(std::vector<Sleeper>& due, std::vector<Sleeper> more) {
  if (more.empty()) return;
  std::ranges::sort(more, {}, &Sleeper::order);
  auto middle =
      due.insert(due.end(), std::move_iterator(more.begin()), std::move_iterator(more.end()));
  std::ranges::inplace_merge(due, middle, {}, &Sleeper::order);
}

}  // namespace

StepScope::StepScope() { ++queues.depth; }

StepScope::~StepScope() {
  // Most steps have nothing to finish.
  bool isPending = !queues.discarded.empty() || !queues.goingOn.empty() || !queues.released.empty();
  if (isPending && queues.depth == 1) Scheduler::FinishStep();
  --queues.depth;
}

void Scheduler::Step(std::string_view place, const std::function<void()>& call) {
  StepScope step;
  try {
    call();
  } catch (...) {
    Log::CurrentException(place);
  }
}

void Scheduler::FinishStep() {
  for (;;) {
    if (!queues.discarded.empty()) {
      TakeFirst(queues.discarded)->DestroyFrame();
    } else if (!queues.goingOn.empty()) {
      Resume(*TakeFirst(queues.goingOn));
    } else if (!queues.released.empty()) {
      Step("released call", TakeFirst(queues.released));
    } else {
      return;
    }
  }
}

void Scheduler::Resume(TaskState& task) {
  if (task.HasEnded()) return;
  if (auto frame = std::exchange(task._frame, {})) frame.resume();
}

void Scheduler::GoOn(TaskRef waiter) { queues.goingOn.push_back(std::move(waiter)); }
void Scheduler::Discard(TaskRef stopped) { queues.discarded.push_back(std::move(stopped)); }
void Scheduler::ReportUnlessExpected(TaskRef failed) { queues.failed.push_back(std::move(failed)); }

void Scheduler::Release(TaskRef task) {
  queues.released.push_back([task = std::move(task)] { Resume(*task); });
}
void Scheduler::Release(std::function<void()> call) { queues.released.push_back(std::move(call)); }

void Scheduler::SleepUntil(Moment moment, TaskRef task) {
  auto& sleepers = moment == Moment::NextFrame ? queues.untilNextFrame : queues.untilEndOfFrame;
  sleepers.push_back({++queues.order, Clock::Frame(), std::move(task)});
}

void Scheduler::SleepUntil(double time, bool unscaled, TaskRef task) {
  (unscaled ? queues.untilUnscaledTime : queues.untilTime)
      .push({time, {++queues.order, Clock::Frame(), std::move(task)}});
}

void Scheduler::SleepUntil(Until& condition, TaskRef task) {
  queues.untilCondition.push_back({++queues.order, Clock::Frame(), std::move(task), &condition});
}

void Scheduler::ResumeDue() {
  std::vector<Sleeper>& due = queues.due;
  due.swap(queues.untilNextFrame);
  auto notDue = std::ranges::partition_point(
      due, [](const Sleeper& sleeper) { return sleeper.frame < Clock::Frame(); });
  queues.untilNextFrame.assign(std::move_iterator(notDue), std::move_iterator(due.end()));
  due.erase(notDue, due.end());
  Merge(due, TakeDue(queues.untilTime, Clock::Now()));
  Merge(due, TakeDue(queues.untilUnscaledTime, Clock::Unscaled()));
  Merge(due, std::exchange(queues.untilCondition, {}));

  for (Sleeper& sleeper : due) {
    StepScope step;
    if (sleeper.task->HasEnded()) continue;
    if (sleeper.condition && !sleeper.condition->Test())
      queues.untilCondition.push_back(std::move(sleeper));
    else
      Resume(*sleeper.task);
  }
  due.clear();
}

void Scheduler::ResumeEndOfFrame() {
  for (Sleeper& sleeper : std::exchange(queues.untilEndOfFrame, {})) {
    StepScope step;
    Resume(*sleeper.task);
  }
}

void Scheduler::ReportUnseenErrors() {
  for (TaskRef& task : std::exchange(queues.failed, {})) {
    if (task->_errorExpected) continue;
    Step(task->_place.function_name(), [&] { std::rethrow_exception(task->Error()); });
  }
}

void Scheduler::DropAll() {
  Queues dropped;
  dropped.depth = queues.depth;
  std::swap(queues, dropped);
}
