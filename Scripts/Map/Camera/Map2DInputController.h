#pragma once

#include "Engine/Scene/SceneObject.h"

/// What fingers do with the map itself: taps, holds, drags and pinches.
class Map2DInputController : public Component {
  FIELDS(Component)
};
