#pragma once

#include <cstdint>
#include <functional>

/// A call to come; can be taken back. The handle may be dropped, the call comes all the same.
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

/// Calls that come when game time or unscaled time has moved on. Made with `Bind` of a component, a
/// call ends with it.
class Timers {
 public:
  static Timer After(double seconds, std::function<void()> call);
  static Timer AfterReal(double seconds, std::function<void()> call);
  /// Again and again, until cancelled; at most once a frame.
  static Timer Every(double seconds, std::function<void()> call);

  // For the frame loop.
  static void RunDue();
  static void Clear();

 private:
  friend class Timer;
  static Timer Add(double seconds, double interval, bool unscaled, std::function<void()> call);
};
