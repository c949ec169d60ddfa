#include "Engine/Core/Log.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <memory>
#include <mutex>
#include <unordered_map>
#include <vector>

#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <unistd.h>

#include "Engine/Core/Reset.h"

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
  std::unordered_map<void*, std::string> functions;  ///< by address; looking one up is slow
};

/// Never destroyed: the last objects of the program may still log.
State& Shared() {
  static State& state = *new State;
  return state;
}

const Reset reset([] {
  std::lock_guard lock(Shared().mutex);
  Shared().listeners.clear();
  Shared().waiting.clear();
});

bool OnMainThread() { return gettid() == getpid(); }

std::string Readable(const char* symbol) {
  int status = 0;
  std::unique_ptr<char, decltype(&std::free)> name(
      abi::__cxa_demangle(symbol, nullptr, nullptr, &status), &std::free);
  return name ? name.get() : symbol;
}

std::string FunctionAt(void* address) {
  Dl_info info;
  return dladdr(address, &info) && info.dli_sname ? Readable(info.dli_sname) : "";
}

std::string Stack() {
  constexpr int kDepth = 40;
  void* addresses[kDepth];
  int count = backtrace(addresses, kDepth);
  std::string stack;
  std::lock_guard lock(Shared().mutex);
  for (int i = 0; i < count; ++i) {
    auto [function, isNew] = Shared().functions.try_emplace(addresses[i]);
    if (isNew) function->second = FunctionAt(addresses[i]);
    const std::string& name = function->second;
    if (!name.empty() && !name.starts_with("Log::")) stack += name + '\n';
  }
  return stack;
}

void Print(const Entry& entry) {
  constexpr const char* kPrefixes[] = {"", "Warning: ", "Error: ", "Exception: "};
  std::string line = kPrefixes[static_cast<int>(entry.kind)] + entry.text + '\n';
  std::fwrite(line.data(), 1, line.size(), stderr);  // in one piece, or lines of threads mix
}

/// A listener does not hear what is logged while it runs; so listeners that log come to an end.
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
  if (kind >= Kind::Error) entry.stack = Stack();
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
        std::string(place) + ": " + Readable(abi::__cxa_current_exception_type()->name()));
  }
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
