#pragma once

#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"

class VirtualCamera;

/// Makes a virtual camera show a place of the map where a popup leaves it free. Moves the view no
/// more than needed, and closer if the land ends too soon. The player's own view stays as it is and
/// returns afterwards.
class PlaceFraming : public Component {
  FIELDS(Component, _playersView, _below)

 public:
  /// Lasts as long as the popup. `covered` is what the popup and the display cover at the screen's
  /// edges, in interface units.
  void Show(const Rect& place, const Insets& covered, const Ref<SceneObject>& popup);

 protected:
  void Tick() override;

 private:
  void Frame();

  Ref<VirtualCamera> _playersView;
  float _below = 0;  // how far the picture may go beyond the land's lower edge
  Rect _place;
  Insets _covered;
  Ref<SceneObject> _popup;
};
