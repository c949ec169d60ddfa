#pragma once

#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"

/// The free part of a head-up display, in which the cake is seen.
class CakeWindow : public Component {
  FIELDS(Component)

 public:
  /// The window in shares of the screen. All of it if no display is shown.
  static Rect OnScreen();
};

/// A component of the virtual camera that keeps the whole cake in the `CakeWindow`, whatever the
/// screen's shape.
class CakeFraming : public Component {
  FIELDS(Component, _middle, _foot, _minimumSize, _halfWidth, _floor, _ceiling)

 public:
  /// Half of the height that the cake needs.
  void SetMinimumSize(float size) { _minimumSize = size; }

 protected:
  void OnActivated() override;
  void OnDeactivated() override;
  void Tick() override { Frame(); }
  void OnStarted() override { Frame(); }

 private:
  void Frame();

  Ref<SceneObject> _middle;  // what the camera follows
  Ref<SceneObject> _foot;    // what the cake stands on
  float _minimumSize = 3, _halfWidth = 3;
  Ref<SceneObject> _floor, _ceiling;  // there is no picture beyond them
};
