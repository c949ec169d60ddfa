#pragma once

#include "Engine/Scene/SceneObject.h"

/// Fades an element that scrolls sideways before the edge of its mask cuts it.
class FadesAtMask : public Component {
  FIELDS(Component, _distance)

 protected:
  void LateTick() override;

 private:
  float _distance = 12;  // from the edge, in interface units
};
