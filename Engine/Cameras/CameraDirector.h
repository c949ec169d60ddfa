#pragma once

#include "Engine/Cameras/VirtualCamera.h"
#include "Engine/Math/Easing.h"

/// Stands beside a `Camera`, and lets it show the live virtual camera. When another one becomes
/// live, the picture glides over from what is shown.
class CameraDirector : public Component {
  FIELDS(Component, _blendSeconds, _blendEasing)

 public:
  /// Shows the next picture at once, whichever virtual camera it is from.
  void Cut() { _isShowing = false; }

 protected:
  void OnActivated() override { _isShowing = false; }
  void LateTick() override;

 private:
  Shot Blended(const Shot& shot);

  float _blendSeconds = 1;
  Easing _blendEasing = Easing::InOutSine;
  Ref<VirtualCamera> _live;
  bool _isShowing = false;  // if not, the next picture comes at once
  Shot _from;
  float _blendLeft = 0;
};
