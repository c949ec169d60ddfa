#pragma once

#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"

/// Moves the things around something that lands.
namespace Neighbours {

/// The nearest hop first, and light things higher than trees. Only pictures on objects of their own
/// leave the ground, so the drawing order stays.
void Hop(const SceneObject& slot, const Rect& landed, float weight);

}  // namespace Neighbours
