#pragma once

#include "Engine/Scene/SceneObject.h"

/// Marks a popup that opens without a sound, such as a spinner.
class PassesQuietly : public Component {
  FIELDS(Component)
};
