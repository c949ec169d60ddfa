#pragma once

#include <cstdint>

#include "Engine/Core/Counted.h"
#include "Engine/Tasks/Task.h"

/// Counts the frames from its making on: on average, and in the worst second.
class FrameRateSampler : public Counted {
 public:
  FrameRateSampler();

  /// Runs until it is stopped.
  Task<> SampleFrameRate();
  double Average() const;
  double Lowest() const { return _lowestFrameRate; }

 private:
  std::int64_t _startTime, _startFrame;
  double _lowestFrameRate = 60;
};
