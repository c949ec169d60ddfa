#pragma once

#include "Engine/Math/Vector.h"

/// Seekers that a broken egg has released and that have not taken off yet.
struct ObjectiveSeekerInfo {
  Vector3 StartPosition;
  int Count = 1;
  float Delay = 0;
  int SortingOrder = 0;
};
