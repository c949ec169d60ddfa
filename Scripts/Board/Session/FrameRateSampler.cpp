#include "Scripts/Board/Session/FrameRateSampler.h"

#include <algorithm>

#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"

FrameRateSampler::FrameRateSampler()
    : _startTime(Clock::Unscaled()), _startFrame(Clock::Pictures()) {}

Task<> FrameRateSampler::SampleFrameRate() {
  for (;;) {
    std::int64_t first = Clock::Pictures();
    co_await RealSeconds(1);
    _lowestFrameRate = std::min(_lowestFrameRate, static_cast<double>(Clock::Pictures() - first));
  }
}

double FrameRateSampler::Average() const {
  double seconds = Clock::Unscaled() - _startTime;
  return seconds > 0 ? static_cast<double>(Clock::Pictures() - _startFrame) / seconds : 0;
}
