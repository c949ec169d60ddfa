#pragma once

#include <cstdint>
#include <functional>

/// A handle to a planned call. The call comes even if the handle is dropped.
class Timer {
 public:
  Timer() = default;
  bool IsRunning() const;
  void Cancel();

 private:
  friend class Timers;
  explicit Timer(std::uint64_t number) : _number(number) {}
  std::uint64_t _number = 0;
};

/// Plans calls in game time or unscaled time. A call made with a component's `Bind` ends with the
/// component.
class Timers {
 public:
  static Timer After(double seconds, std::function<void()> call);
  static Timer AfterReal(double seconds, std::function<void()> call);
  /// Calls again and again until cancelled, at most once a frame.
  static Timer Every(double seconds, std::function<void()> call);

  // Called by the frame loop.
  static void RunDue();
  static void Clear();

 private:
  friend class Timer;
  static Timer Add(double seconds, double interval, bool unscaled, std::function<void()> call);
};
