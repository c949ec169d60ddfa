#include "Engine/Core/Log.h"

#include <algorithm>
#include <cstdio>
#include <memory>
#include <mutex>
#include <vector>

#include <cxxabi.h>
#include <unistd.h>

#include "Engine/Core/LogKeeper.h"
#include "Engine/Core/Ref.h"
#include "Engine/Core/Reset.h"
#include "Engine/Core/Stack.h"

namespace Log {
namespace {

struct Listening {
  int number = 0;
  Listener listener;
  bool running = false;
  bool over = false;
};

struct State {
  std::mutex mutex;
  std::vector<std::shared_ptr<Listening>> listeners;
  std::vector<Entry> waiting;  ///< from other threads
  int lastNumber = 0;
  Keeper* keeper = nullptr;
};

/// Never destroyed: the last objects of the program may still log.
State& Shared() {
  static State& state = *new State;
  return state;
}

const Reset resetLog([] {
  std::lock_guard lock(Shared().mutex);
  Shared().listeners.clear();
  Shared().waiting.clear();
});

bool OnMainThread() { return gettid() == getpid(); }

/// The call stack without the log's own functions.
std::string CallersStack() {
  std::string stack = CallStack();
  std::size_t own = stack.rfind("\nLog::");
  return own == std::string::npos ? stack : stack.substr(stack.find('\n', own + 1) + 1);
}

void Print(const Entry& entry) {
  constexpr const char* Prefixes[] = {"", "Warning: ", "Error: ", "Exception: "};
  std::string line = Prefixes[static_cast<int>(entry.kind)] + entry.text + '\n';
  std::lock_guard lock(Shared().mutex);
  Keeper* keeper = Shared().keeper;
  bool isKept = keeper && keeper->Keep(line);
  if (!isKept || entry.kind >= Kind::Error) std::fwrite(line.data(), 1, line.size(), stderr);
}

/// Does not call a listener for what is logged while it runs, or one that logs would never end.
void Tell(const Entry& entry) {
  std::unique_lock lock(Shared().mutex);
  auto listeners = Shared().listeners;
  lock.unlock();
  for (const auto& each : listeners) {
    if (each->running || each->over) continue;
    each->running = true;
    try {
      each->listener(entry);
    } catch (...) {
      CurrentException("listener of the log");
    }
    each->running = false;
  }
}

void Add(Kind kind, std::string text) {
  Entry entry{kind, std::move(text), {}};
  Print(entry);
  if (kind >= Kind::Error) entry.stack = CallersStack();
  if (OnMainThread()) return Tell(entry);
  std::lock_guard lock(Shared().mutex);
  if (!Shared().listeners.empty()) Shared().waiting.push_back(std::move(entry));
}

}  // namespace

void Message(std::string_view text) { Add(Kind::Message, std::string(text)); }
void Warning(std::string_view text) { Add(Kind::Warning, std::string(text)); }
void Error(std::string_view text) { Add(Kind::Error, std::string(text)); }

void Exception(std::string_view place, const std::exception& error) {
  Add(Kind::Exception, std::string(place) + ": " + error.what());
}

void CurrentException(std::string_view place) {
  try {
    throw;
  } catch (const std::exception& error) {
    Exception(place, error);
  } catch (...) {
    Add(Kind::Exception,
        std::string(place) + ": " + ReadableName(abi::__cxa_current_exception_type()->name()));
  }
}

void SetKeeper(Keeper* keeper) {
  std::lock_guard lock(Shared().mutex);
  Shared().keeper = keeper;
}

int Listen(Listener listener) {
  std::lock_guard lock(Shared().mutex);
  int number = ++Shared().lastNumber;
  Shared().listeners.push_back(std::make_shared<Listening>(number, std::move(listener)));
  return number;
}

void StopListening(int number) {
  std::lock_guard lock(Shared().mutex);
  std::erase_if(Shared().listeners, [&](const auto& each) {
    if (each->number != number) return false;
    return each->over = true;
  });
}

void Deliver() {
  std::vector<Entry> entries;
  {
    std::lock_guard lock(Shared().mutex);
    entries.swap(Shared().waiting);
  }
  for (const Entry& entry : entries) Tell(entry);
}

}  // namespace Log
