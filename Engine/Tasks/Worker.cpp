#include "Engine/Tasks/Worker.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>
#include <vector>

#include "Engine/Core/Reset.h"
#include "Engine/Tasks/MainThread.h"

namespace {

struct Order {
  std::function<void()> work, done;
};

/// A few threads that share one queue.
class Crew {
 public:
  ~Crew() { Stop(); }

  void Take(Order order) {
    std::lock_guard lock(_mutex);
    if (_threads.empty()) {
      _stopping = false;
      for (unsigned i = 0; i < 3; ++i) _threads.emplace_back([this] { Work(); });
    }
    _orders.push_back(std::move(order));
    _changed.notify_one();
  }

  void Stop() {
    std::vector<std::thread> threads;
    std::deque<Order> dropped;
    {
      std::lock_guard lock(_mutex);
      _stopping = true;
      threads.swap(_threads);
      dropped.swap(_orders);
      _changed.notify_all();
    }
    for (std::thread& thread : threads) thread.join();
  }

 private:
  void Work() {
    for (std::unique_lock lock(_mutex);;) {
      _changed.wait(lock, [this] { return _stopping || !_orders.empty(); });
      if (_stopping) return;
      Order order = std::move(_orders.front());
      _orders.pop_front();
      lock.unlock();
      order.work();
      MainThread::Post(std::move(order.done));
      order = {};
      lock.lock();
    }
  }

  std::mutex _mutex;
  std::condition_variable _changed;
  std::deque<Order> _orders;
  std::vector<std::thread> _threads;
  bool _stopping = false;
};

Crew crew;
bool inlined = false;
const Reset resetWorker([] { inlined = false; });

}  // namespace

void Workers::Run(std::function<void()> work, std::function<void()> done) {
  if (!inlined) return crew.Take({std::move(work), std::move(done)});
  work();
  MainThread::Post(std::move(done));
}

void Workers::SetInline(bool on) { inlined = on; }
bool Workers::AreInline() { return inlined; }
void Workers::Stop() { crew.Stop(); }
