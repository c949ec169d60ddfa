#pragma once

#include "Engine/Scene/Component.h"

/// Marks a control that is still appearing. A finger that lands there cannot mean the control, and
/// does not press it.
class Latecomer : public Component {
  FIELDS(Component)
};
