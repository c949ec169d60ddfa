#pragma once

#include <functional>

#include "Engine/Time/Timers.h"

/// Whether the buttons of a display's top bar take taps.
class TopBarSleep {
 public:
  bool IsAwake() const { return _isAwake; }
  void SetAwake(bool isAwake) {
    _waking.Cancel();
    _isAwake = isAwake;
  }
  /// Calls `wake` half a second later, when a lifted bar is in its place, unless `SetAwake` comes
  /// first.
  void WakeLate(std::function<void()> wake) {
    _waking.Cancel();
    _waking = Timers::AfterReal(0.5, std::move(wake));
  }

 private:
  bool _isAwake = true;
  Timer _waking;
};
