#pragma once

#include <functional>

#include "Engine/Time/Timers.h"

/// Whether the buttons of a display's top bar take taps. When the bar has been lifted above the
/// scrim or put back, they wake a moment later.
class TopBarSleep {
 public:
  bool IsAwake() const { return _isAwake; }
  void SetAwake(bool isAwake) {
    _waking.Cancel();
    _isAwake = isAwake;
  }
  /// Calls `wake` after that moment, unless `SetAwake` comes first.
  void WakeLate(std::function<void()> wake) {
    constexpr double Moment = 0.5;  // seconds
    _waking.Cancel();
    _waking = Timers::AfterReal(Moment, std::move(wake));
  }

 private:
  bool _isAwake = true;
  Timer _waking;
};
