#pragma once

#include "Engine/Cameras/VirtualCamera.h"
#include "Engine/Math/Easing.h"

/// Stands beside a `Camera` and lets it show the virtual camera that counts. When that is another
/// one, the picture glides over from what is shown.
class CameraDirector : public Component {
  FIELDS(Component, _blendSeconds, _blendEasing)

 public:
  /// The next picture comes at once, whichever virtual camera it is from.
  void Cut() { _isShowing = false; }

 protected:
  void OnActivated() override { _isShowing = false; }
  void LateTick() override;

 private:
  Shot Blended(const Shot& shot);

  float _blendSeconds = 1;
  Easing _blendEasing = Easing::InOutSine;
  Ref<VirtualCamera> _live;
  bool _isShowing = false;  // to the first one it cuts
  Shot _from;
  float _blendLeft = 0;
};
