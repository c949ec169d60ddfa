#pragma once

#include "Engine/Scene/SceneObject.h"

/// Fades what is scrolled to the left or right before the edge of the mask around it cuts it.
class FadesAtMask : public Component {
  FIELDS(Component, _distance)

 protected:
  void LateTick() override;

 private:
  float _distance = 12;  // from the edge, in interface units
};
