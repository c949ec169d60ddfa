#pragma once

#include "Engine/Scene/Component.h"

/// Marks a control that is still appearing. A finger that lands there cannot mean it, so the
/// control is not told of that finger.
class Latecomer : public Component {
  FIELDS(Component)
};
