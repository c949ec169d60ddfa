#pragma once

#include "Engine/Scene/SceneObject.h"

/// The root of a model that a decoration slot shows.
class CustomProp : public Component {
  FIELDS(Component)
};
