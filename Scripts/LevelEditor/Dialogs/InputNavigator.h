#pragma once

#include "Engine/Scene/Component.h"

/// Tab leads from the control that was used last to its neighbour.
class InputNavigator : public Component {
  FIELDS(Component)

 protected:
  void Tick() override;
};
