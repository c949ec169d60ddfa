#pragma once

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/Events.h"

ENUM(TenLayerMapAnimationType, Scene, Camera)

/// A scene moves the Sweet Mine's shaft, or the target of its camera.
struct TenLayerMapAnimationEvent : GameEvent {
  float yOffset = 0;   ///< the new height, in units
  float duration = 0;  ///< in seconds; 0 for at once
  int curveType = 0;   ///< 1: like the lift down, 2: like the lift up, others: evenly
  TenLayerMapAnimationType animationType = TenLayerMapAnimationType::Scene;
};
