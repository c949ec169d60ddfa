#include "Engine/Time/Timers.h"

#include <algorithm>
#include <vector>

#include "Engine/Tasks/Scheduler.h"
#include "Engine/Time/Clock.h"

namespace {

struct Entry {
  std::uint64_t number = 0;
  double due = 0;
  double interval = 0;  // 0: once
  bool unscaled = false;
  std::function<void()> call;
};
std::vector<Entry> entries;  // in order of creation
std::uint64_t lastNumber = 0;

Entry* Find(std::uint64_t number) {
  auto found = std::find_if(entries.begin(), entries.end(),
                            [&](const Entry& entry) { return entry.number == number; });
  return found == entries.end() ? nullptr : &*found;
}

}  // namespace

bool Timer::IsRunning() const { return Find(_number) != nullptr; }

void Timer::Cancel() {
  Entry* entry = Find(_number);
  if (!entry) return;
  Entry gone = std::move(*entry);  // destroyed after `erase`, because that may cancel others
  entries.erase(entries.begin() + (entry - entries.data()));
}

Timer Timers::After(double seconds, std::function<void()> call) {
  return Add(seconds, 0, false, std::move(call));
}
Timer Timers::AfterReal(double seconds, std::function<void()> call) {
  return Add(seconds, 0, true, std::move(call));
}
Timer Timers::Every(double seconds, std::function<void()> call) {
  return Add(seconds, std::max(seconds, 1e-6), false, std::move(call));
}

Timer Timers::Add(double seconds, double interval, bool unscaled, std::function<void()> call) {
  double now = unscaled ? Clock::Unscaled() : Clock::Now();
  entries.push_back({++lastNumber, now + seconds, interval, unscaled, std::move(call)});
  return Timer(lastNumber);
}

void Timers::RunDue() {
  std::vector<std::uint64_t> due;
  for (const Entry& entry : entries) {
    if (entry.due - 1e-6 <= (entry.unscaled ? Clock::Unscaled() : Clock::Now()))
      due.push_back(entry.number);
  }
  for (std::uint64_t number : due) {
    Entry* entry = Find(number);
    if (!entry) continue;  // cancelled by an earlier one
    std::function<void()> call = entry->call;
    if (entry->interval > 0)
      entry->due = std::max(entry->due + entry->interval, Clock::Now());
    else
      Timer(number).Cancel();
    Scheduler::Step("timer", call);
  }
}

void Timers::Clear() { std::exchange(entries, {}).clear(); }
