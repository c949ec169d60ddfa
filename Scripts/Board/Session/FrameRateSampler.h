#pragma once

#include <cstdint>

#include "Engine/Core/Counted.h"
#include "Engine/Tasks/Task.h"

struct AppEvent;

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
  void OnAppEvent(const AppEvent& event);
  /// Returns for how many seconds the game has been shown. Call it in each frame.
  double CountFrame();

  std::int64_t _startFrame;
  double _lastFrameAt, _seconds = 0;
  bool _wasHidden = false;
  double _lowestFrameRate = 60;
};
