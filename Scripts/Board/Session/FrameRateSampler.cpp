#include "Scripts/Board/Session/FrameRateSampler.h"

#include <algorithm>
#include <utility>

#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Root/AppEvents.h"

FrameRateSampler::FrameRateSampler()
    : _startFrame(Clock::Pictures()), _lastFrameAt(Clock::SinceStart()) {
  Events::AddListener(this, &FrameRateSampler::OnAppEvent);
}

void FrameRateSampler::OnAppEvent(const AppEvent& event) {
  if (event.EventType == AppEvent::Type::Close) _wasHidden = true;
}

Task<> FrameRateSampler::SampleFrameRate() {
  for (;;) {
    std::int64_t first = Clock::Pictures();
    co_await Until([this, end = _seconds + 1] { return CountFrame() >= end; });
    _lowestFrameRate = std::min(_lowestFrameRate, static_cast<double>(Clock::Pictures() - first));
  }
}

/// Adds up real time. Unscaled time would hide a slow machine: it moves by at most 0.1 s a frame.
double FrameRateSampler::CountFrame() {
  double now = Clock::SinceStart(), elapsed = now - std::exchange(_lastFrameAt, now);
  // No frame runs in the background, so this is the first one after it.
  if (!std::exchange(_wasHidden, false)) _seconds += elapsed;
  return _seconds;
}

double FrameRateSampler::Average() const {
  return _seconds > 0 ? static_cast<double>(Clock::Pictures() - _startFrame) / _seconds : 0;
}
