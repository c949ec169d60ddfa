#pragma once

#include "Engine/Scene/SceneObject.h"

/// Gives a screen of fixed width the whole height of its parent. If the parent is too narrow, or
/// lower than `leastHeight`, the whole screen shrinks.
class ScreenFitter : public Component {
  FIELDS(Component, _leastHeight)

 protected:
  void OnStarted() override { Fit(); }
  void LateTick() override { Fit(); }

 private:
  void Fit();

  float _leastHeight = 0;
};
