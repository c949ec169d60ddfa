#pragma once

#include "Engine/Scene/SceneObject.h"

/// Lets a screen of fixed width take the whole height of its parent. Where that is too narrow for
/// it, or lower than `leastHeight`, the screen shrinks with all that is on it.
class ScreenFitter : public Component {
  FIELDS(Component, _leastHeight)

 protected:
  void OnStarted() override { Fit(); }
  void LateTick() override { Fit(); }

 private:
  void Fit();

  float _leastHeight = 0;
};
