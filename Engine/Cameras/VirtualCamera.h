#pragma once

#include "Engine/Scene/SceneObject.h"

/// The middle of what a camera sees, and half of the height.
struct Shot {
  Vector2 middle;
  float size = 5;
  friend bool operator==(const Shot&, const Shot&) = default;
};

/// One of several views of a scene. The `CameraDirector` on the camera shows the live one: among
/// those that are switched on, the one with the highest priority; of equals, the latest.
///
/// A virtual camera stays where it is, or follows an object. If that is a `TargetGroup`, a
/// `GroupFraming` beside this component keeps all of the group in the picture. A `CameraConfiner`
/// keeps the picture inside a box, and a `CameraNoise` makes it tremble.
class VirtualCamera : public Component {
  FIELDS(Component, _size, _follow, _priority, _lag)

 public:
  float Size() const { return _size; }
  void SetSize(float size) { _size = size; }
  const Ref<SceneObject>& Followed() const { return _follow; }
  void Follow(const Ref<SceneObject>& object) { _follow = object; }

  /// None if all virtual cameras are off.
  static Ref<VirtualCamera> Live();

  // For the director.
  /// Moves to where it belongs in this frame. `aspect` is the picture's width divided by its
  /// height.
  Shot Take(float aspect);
  /// The next shot does not lag behind.
  void Cut() { _isCut = true; }

 protected:
  void OnActivated() override;
  void OnDeactivated() override;

 private:
  /// The shot without lag and bounds.
  Shot Wanted(float aspect) const;

  float _size = 5;
  Ref<SceneObject> _follow;
  int _priority = 0;
  float _lag = 0;  // about how many seconds it lags behind what it shows
  Shot _last;
  bool _isCut = true;
};
