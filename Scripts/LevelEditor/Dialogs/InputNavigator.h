#pragma once

#include "Engine/Scene/Component.h"

/// The Tab key leads from the last used control to its neighbour.
class InputNavigator : public Component {
  FIELDS(Component)

 protected:
  void Tick() override;
};
