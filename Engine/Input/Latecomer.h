#pragma once

#include "Engine/Scene/Component.h"

/// Stands on a control that is still coming: a finger that lands there cannot mean it, and it does
/// not hear of it.
class Latecomer : public Component {
  FIELDS(Component)
};
