#pragma once

#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"

class VirtualCamera;

/// Stands on a virtual camera and shows a place of the map where a popup leaves it free: the
/// picture moves no more than it has to, and comes nearer where the land ends too soon. The
/// player's own view stays as it is and comes back afterwards.
class PlaceFraming : public Component {
  FIELDS(Component, _playersView, _below)

 public:
  /// For as long as the popup is there. What it and the display cover at the screen's edges is
  /// given in interface units.
  void Show(const Rect& place, const Insets& covered, const Ref<SceneObject>& popup);

 protected:
  void Tick() override;

 private:
  void Frame();

  Ref<VirtualCamera> _playersView;
  float _below = 0;  // so far the picture may go beyond the land's lower edge
  Rect _place;
  Insets _covered;
  Ref<SceneObject> _popup;
};
