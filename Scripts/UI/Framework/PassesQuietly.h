#pragma once

#include "Engine/Scene/SceneObject.h"

/// Stands on a popup that comes and goes without a sound, as a spinner does.
class PassesQuietly : public Component {
  FIELDS(Component)
};
