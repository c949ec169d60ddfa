#pragma once

#include <cstdint>

#include "Engine/Core/Counted.h"
#include "Engine/Tasks/Task.h"

/// Measures the frame rate since it was made: the average, and the worst second. Time in the
/// background does not count.
class FrameRateSampler : public Counted {
 public:
  FrameRateSampler();

  /// Runs until it is stopped.
  Task<> SampleFrameRate();
  double Average() const;
  double Lowest() const { return _lowestFrameRate; }

 private:
  double _startTime;
  std::int64_t _startFrame;
  double _lowestFrameRate = 60;
};
