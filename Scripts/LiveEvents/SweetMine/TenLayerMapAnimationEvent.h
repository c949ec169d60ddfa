#pragma once

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/Events.h"

ENUM(TenLayerMapAnimationType, Scene, Camera)

/// A scene moves the sweet mine's shaft, or what its camera looks at.
struct TenLayerMapAnimationEvent : GameEvent {
  float yOffset = 0;   ///< where it goes, in units
  float duration = 0;  ///< in seconds; 0: at once
  int curveType = 0;   ///< 1 as the lift goes down, 2 as it comes back up, others evenly
  TenLayerMapAnimationType animationType = TenLayerMapAnimationType::Scene;
};
