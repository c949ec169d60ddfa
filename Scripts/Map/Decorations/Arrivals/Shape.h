#pragma once

#include "Engine/Depth/DepthOrder.h"
#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"

class IsoObject;
struct Sprite;

/// How things of the map look from outside: what their pictures cover, and how heavy that makes
/// them.
namespace Shape {

/// What is visible of a picture, from its pivot.
Rect Of(const Sprite& picture);
/// All pictures of a thing at its place. Empty if there are none.
Rect Of(const SceneObject& thing);
Rect Join(const Rect& a, const Rect& b);
/// Where the thing touches the ground, which decides its drawing order.
FootLine FootOf(const SceneObject& thing);
enum class Side { Before, Behind };
/// Puts something just before or behind a thing with this foot.
void Stand(IsoObject& object, const FootLine& foot, Side side);
/// From 0 for a pot of flowers to 1 for a house.
float WeightOf(const Rect& shape);

}  // namespace Shape
