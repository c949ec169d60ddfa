#include "Engine/Tasks/Scheduler.h"

#include <algorithm>
#include <deque>
#include <queue>

#include "Engine/Core/Log.h"
#include "Engine/Time/Clock.h"

namespace {

constexpr double Early = 1e-6;  // or sums of frame lengths make 0.1 s now 6 frames, now 7

struct Sleeper {
  std::uint64_t order = 0;
  std::int64_t frame = 0;
  TaskRef task;
};

struct TimedSleeper {
  double end = 0;
  std::uint64_t order = 0;
  TaskRef task;
  friend bool operator<(const TimedSleeper& a, const TimedSleeper& b) { return a.end > b.end; }
};

struct ConditionalSleeper {
  std::uint64_t order = 0;
  std::function<bool()> condition;
  TaskRef task;
};

struct Queues {
  int depth = 0;
  std::uint64_t order = 0;
  std::deque<TaskRef> goingOn;
  std::deque<std::function<void()>> released;
  std::deque<TaskRef> discarded;
  std::vector<TaskRef> failed;

  std::vector<Sleeper> untilNextFrame;
  std::vector<Sleeper> untilEndOfFrame;
  std::priority_queue<TimedSleeper> untilTime, untilUnscaledTime;
  std::vector<ConditionalSleeper> untilCondition;
};
Queues queues;

template <class T>
T TakeFirst(std::deque<T>& queue) {
  T first = std::move(queue.front());
  queue.pop_front();
  return first;
}

void TakeDue(std::priority_queue<TimedSleeper>& sleepers, double now, std::vector<Sleeper>& due) {
  while (!sleepers.empty() && sleepers.top().end - Early <= now) {
    due.push_back({sleepers.top().order, 0, sleepers.top().task});
    sleepers.pop();
  }
}

}  // namespace

StepScope::StepScope() { ++queues.depth; }

StepScope::~StepScope() {
  if (queues.depth == 1) Scheduler::FinishStep();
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
      .push({time, ++queues.order, std::move(task)});
}

void Scheduler::SleepUntil(std::function<bool()> condition, TaskRef task) {
  queues.untilCondition.push_back({++queues.order, std::move(condition), std::move(task)});
}

void Scheduler::ResumeDue() {
  auto& sleepers = queues.untilNextFrame;
  auto notDue = std::partition_point(sleepers.begin(), sleepers.end(),
                                     [](const Sleeper& s) { return s.frame < Clock::Frame(); });
  std::vector<Sleeper> due(std::move_iterator(sleepers.begin()), std::move_iterator(notDue));
  sleepers.erase(sleepers.begin(), notDue);

  std::vector<Sleeper> timed;
  TakeDue(queues.untilTime, Clock::Now(), timed);
  TakeDue(queues.untilUnscaledTime, Clock::Unscaled(), timed);
  if (!timed.empty()) {
    auto byOrder = [](const Sleeper& a, const Sleeper& b) { return a.order < b.order; };
    std::sort(timed.begin(), timed.end(), byOrder);
    std::vector<Sleeper> all;
    std::merge(due.begin(), due.end(), timed.begin(), timed.end(), std::back_inserter(all),
               byOrder);
    due.swap(all);
  }

  // Conditions are tested when their turn comes: what goes on before may fulfil them.
  std::vector<ConditionalSleeper> conditions = std::exchange(queues.untilCondition, {});
  std::vector<ConditionalSleeper> asleep;
  auto next = conditions.begin();
  auto testBefore = [&](std::uint64_t order) {
    for (; next != conditions.end() && next->order < order; ++next) {
      if (next->task->HasEnded()) continue;
      StepScope step;
      if (next->condition())
        Resume(*next->task);
      else
        asleep.push_back(std::move(*next));
    }
  };
  for (Sleeper& sleeper : due) {
    testBefore(sleeper.order);
    StepScope step;
    Resume(*sleeper.task);
  }
  testBefore(~std::uint64_t(0));
  queues.untilCondition.insert(queues.untilCondition.begin(), std::move_iterator(asleep.begin()),
                               std::move_iterator(asleep.end()));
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
