#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Input/Touch.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Rectangle.h"

/// Lets two fingers, or the mouse's wheel, zoom into a picture. A pinch must begin beside the
/// interface, so the gallery is hidden while the view is open.
class PinchShow : public Component {
  FIELDS(Component, _view, _picture, _gallery)
  METHODS(Show)

 public:
  void Show(bool open) {
    _view->SetActive(open);
    for (const Ref<SceneObject>& part : _gallery) part->SetActive(!open);
    Zoom(1, {});
  }

 protected:
  void Tick() override {
    if (!_view->IsActive() || Input::Pinch() == 1) return;
    Zoom(std::clamp(_picture->LocalScale().x * Input::Pinch(), 1.f, Closest),
         Elements::FromScreen(*_picture->Parent(), Input::PinchPoint()));
  }

 private:
  static constexpr float Closest = 3;

  /// Keeps the point `around` in its place, as far as the picture still fills its frame.
  void Zoom(float scale, Vector2 around) {
    float growth = scale / _picture->LocalScale().x;
    Vector2 place = around + (_picture->LocalPosition().Flat() - around) * growth;
    Vector2 room = _picture->Get<Rectangle>()->Size() * ((scale - 1) / 2);
    _picture->SetLocalScale({scale, scale, 1});
    _picture->SetLocalPosition(
        {std::clamp(place.x, -room.x, room.x), std::clamp(place.y, -room.y, room.y)});
  }

  Ref<SceneObject> _view, _picture;
  std::vector<Ref<SceneObject>> _gallery;
};
REGISTER(PinchShow)
