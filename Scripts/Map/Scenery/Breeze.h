#pragma once

#include <vector>

#include "Engine/Scene/SceneObject.h"

/// Bends the trees below its object in the wind: the parts that are tagged "Sways", if the camera
/// sees them.
class Breeze : public Component {
  FIELDS(Component, _degrees, _seconds)

 protected:
  void OnStarted() override;
  void Tick() override;

 private:
  float _degrees = 1.2f;
  float _seconds = 4;  // from one gust to the next
  std::vector<Ref<SceneObject>> _trees;
};
