#pragma once

#include "Engine/Math/Curve.h"

/// How a swipe continues without the finger: each frame by a share of the finger's last step, until
/// the speed is used up.
struct SwipeMomentum {
  float start = 0, speed = 0;
  float falloff = 0;  ///< speed that is lost per second
  float multiplier = 1;
  Curve pace;  ///< by the share of the speed that is left

  bool IsOver() const { return speed <= 0; }
  float Share() const { return pace.At(speed / start) * multiplier; }
  void Spend(float seconds) { speed -= seconds * falloff; }
};
