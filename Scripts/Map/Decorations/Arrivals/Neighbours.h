#pragma once

#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"

/// What stands around something that lands.
namespace Neighbours {

/// The nearest first, and light things higher than trees. Only pictures that are a part of their
/// own leave the ground, so that nobody has to be sorted anew.
void Hop(const SceneObject& slot, const Rect& landed, float weight);

}  // namespace Neighbours
