#include "Scripts/App/Core/Events.h"

#include <algorithm>
#include <mutex>

#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Reset.h"
#include "Engine/Tasks/MainThread.h"
#include "Scripts/App/Core/DebugLog.h"

namespace {

std::mutex mutex;  // other threads raise events while the main thread changes listeners
const Reset resetEvents(&Events::Clear);

}  // namespace

bool Events::Listener::IsWanted() const {
  if (isCounted && !counted) return false;
  if (!isInTime) return true;
  bool wanted = false;
  isInTime(wanted);
  return wanted;
}

Events::Listeners* Events::Find(std::type_index event) {
  auto found = _delegates.find(event);
  return found == _delegates.end() ? nullptr : &found->second;
}

void Events::RemoveLast(Listeners& listeners, const Listener& listener) {
  auto last = std::find_if(listeners.rbegin(), listeners.rend(),
                           [&](const Listener& own) { return own.IsSame(listener); });
  if (last != listeners.rend()) listeners.erase(std::next(last).base());
}

void Events::Add(std::type_index event, Listener listener, bool allowRegisterDuplicates) {
  std::lock_guard lock(mutex);
  Listeners& listeners = _delegates[event];
  std::erase_if(listeners, [](const Listener& own) { return !own.IsWanted(); });
  if (!allowRegisterDuplicates) RemoveLast(listeners, listener);
  listeners.push_back(std::move(listener));
}

void Events::Remove(std::type_index event, const Listener& listener) {
  std::lock_guard lock(mutex);
  Listeners* listeners = Find(event);
  if (!listeners) return;
  RemoveLast(*listeners, listener);
  if (listeners->empty()) _delegates.erase(event);
}

void Events::Deliver(std::type_index event, const void* record) {
  Listeners snapshot;
  {
    std::lock_guard lock(mutex);
    if (const Listeners* listeners = Find(event)) snapshot = *listeners;
  }
  for (const Listener& listener : snapshot) {
    MainThread::Call([&] {
      if (!listener.IsWanted()) return;
      try {
        listener.call(record);
      } catch (const std::exception& error) {
        DebugLog::LogError(
            Format("[Events] Exception: {0}: {1}", ReadableName(event.name()), error.what()));
      }
    });
  }
}

void Events::PrintListeners() {
  std::size_t total = 0;
  std::string breakdown;
  for (const auto& [event, listeners] : _delegates) {
    total += listeners.size();
    breakdown += Format("{0} has {1} listeners.\n", ReadableName(event.name()), listeners.size());
  }
  Log::Message(Format("Total number of event listeners is {0}", total));
  Log::Message("Breakdown of listeners by event type follows");
  Log::Message(breakdown);
}

void Events::Clear() { _delegates.clear(); }
