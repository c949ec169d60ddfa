#pragma once

#include "Engine/Scene/SceneObject.h"

/// Knows which props are free and which are used, by region.
class InteractivePropManager : public Component {
  FIELDS(Component)
};
