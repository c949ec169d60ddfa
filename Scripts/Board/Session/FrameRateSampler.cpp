#include "Scripts/Board/Session/FrameRateSampler.h"

#include <algorithm>

#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"

FrameRateSampler::FrameRateSampler() : _startTime(Clock::Utc()), _startFrame(Clock::Pictures()) {}

Task<> FrameRateSampler::SampleFrameRate() {
  for (;;) {
    std::int64_t first = Clock::Pictures();
    co_await Seconds(1);
    _lowestFrameRate = std::min(_lowestFrameRate, static_cast<double>(Clock::Pictures() - first));
  }
}

double FrameRateSampler::Average() const {
  double seconds = static_cast<double>(Clock::Utc() - _startTime) / 1000;
  return seconds > 0 ? static_cast<double>(Clock::Pictures() - _startFrame) / seconds : 0;
}
