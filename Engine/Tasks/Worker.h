#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <tuple>
#include <type_traits>

#include "Engine/Tasks/Scheduler.h"
#include "Engine/Tasks/Task.h"

/// The threads behind `OnWorker`. Tests run the work inline, so that `done` always comes in the
/// next frame.
namespace Workers {

/// Runs `work` on another thread, then `done` on the main thread.
void Run(std::function<void()> work, std::function<void()> done);
void SetInline(bool inlined);
bool AreInline();
/// Waits for running work and drops the rest.
void Stop();

}  // namespace Workers

/// Whether the function and its values stay valid on another thread.
template <class Function, class... Values>
constexpr bool IsWorkerTask =
    (std::is_empty_v<Function> || std::is_function_v<std::remove_pointer_t<Function>>) &&
    !(std::is_pointer_v<Values> || ...) && !(IsBorrowed<Values> || ...);

/// The awaitable that `OnWorker` returns.
template <class Function, class... Values>
class WorkerTask {
  using Result = std::invoke_result_t<Function, Values...>;
  static_assert(IsWorkerTask<Function, Values...>,
                "Work for another thread captures nothing and takes values, no pointers or views");

 public:
  explicit WorkerTask(Function function, Values... values)
      : _job(std::make_shared<Job>(Job{function, {std::move(values)...}, {}, nullptr})) {}

  bool await_ready() const { return false; }
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> waiter) {
    waiter.promise().State().Sleep(waiter);
    Workers::Run([job = _job] { job->Run(); },
                 [task = TaskRef(&waiter.promise().State())] { Scheduler::Release(task); });
  }
  Result await_resume() {
    if (_job->error) std::rethrow_exception(_job->error);
    if constexpr (!std::is_void_v<Result>) return std::move(*_job->result);
  }

 private:
  struct Job {
    Function function;
    std::tuple<Values...> values;
    std::optional<std::conditional_t<std::is_void_v<Result>, bool, Result>> result;
    std::exception_ptr error;

    void Run() {
      try {
        if constexpr (std::is_void_v<Result>)
          std::apply(function, std::move(values));
        else
          result.emplace(std::apply(function, std::move(values)));
      } catch (...) {
        error = std::current_exception();
      }
    }
  };
  std::shared_ptr<Job> _job;
};

/// Runs a function without captures on another thread: `Level level = co_await OnWorker(ParseLevel,
/// bytes);`
template <class Function, class... Values>
auto OnWorker(Function function, Values... values) {
  return WorkerTask<Function, Values...>(function, std::move(values)...);
}
