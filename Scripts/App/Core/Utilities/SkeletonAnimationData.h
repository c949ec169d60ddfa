#pragma once

#include <string>

#include "Engine/Data/Fields.h"

/// One animation in a list that a jointed figure plays.
struct SkeletonAnimationData {
  std::string AnimationName;
  bool Loop = false;
  float Delay = 0;  ///< seconds before it starts
  RECORD(AnimationName, Loop, Delay)
};
