#include "Engine/Tasks/MainThread.h"

#include <condition_variable>
#include <mutex>
#include <thread>
#include <vector>

#include "Engine/Tasks/Scheduler.h"

namespace {

std::mutex mutex;
std::condition_variable moved;
std::vector<std::function<void()>> posted;
std::thread::id mainThread = std::this_thread::get_id();
bool open = true;

}  // namespace

bool MainThread::IsCurrent() { return std::this_thread::get_id() == mainThread; }

void MainThread::Post(std::function<void()> work) {
  std::lock_guard lock(mutex);
  posted.push_back(std::move(work));
}

bool MainThread::Call(const std::function<void()>& work) {
  if (IsCurrent()) {
    work();
    return true;
  }
  // `done` is shared: at the engine's end the caller returns while the work is still queued.
  auto done = std::make_shared<bool>(false);
  std::unique_lock lock(mutex);
  if (!open) return false;
  posted.push_back([work, done] {
    struct Report {
      std::shared_ptr<bool> done;
      ~Report() {
        std::lock_guard lock(mutex);
        *done = true;
        moved.notify_all();
      }
    } report{done};
    work();
  });
  moved.wait(lock, [&] { return *done || !open; });
  return *done;
}

void MainThread::RunPosted() {
  std::vector<std::function<void()>> work;
  {
    std::lock_guard lock(mutex);
    work.swap(posted);
  }
  for (auto& call : work) Scheduler::Step("work for the main thread", call);
}

void MainThread::Open() {
  std::lock_guard lock(mutex);
  mainThread = std::this_thread::get_id();
  open = true;
}

void MainThread::Close() {
  std::lock_guard lock(mutex);
  open = false;
  moved.notify_all();
}

/// Loops because a dropped completion posts its failure, which may hold another completion.
void MainThread::Clear() {
  while (true) {
    std::vector<std::function<void()>> dropped;
    std::lock_guard lock(mutex);
    dropped.swap(posted);  // destroyed after the unlock
    if (dropped.empty()) return;
  }
}
