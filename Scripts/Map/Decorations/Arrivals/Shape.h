#pragma once

#include "Engine/Depth/DepthOrder.h"
#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"

struct Sprite;

/// How things of the map look from outside: what their pictures cover, and how heavy that makes
/// them.
namespace Shape {

/// What is visible of a picture, from its pivot.
Rect Of(const Sprite& picture);
/// All pictures of a thing as it stands there; empty without any.
Rect Of(const SceneObject& thing);
Rect Join(const Rect& a, const Rect& b);
/// Where it touches the ground; along its lower edge if it lies on that.
FootLine FootOf(const SceneObject& thing);
/// From 0 for a pot of flowers to 1 for a house.
float WeightOf(const Rect& shape);

}  // namespace Shape
