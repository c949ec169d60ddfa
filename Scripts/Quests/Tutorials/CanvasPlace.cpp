#include "Scripts/Quests/Tutorials/CanvasPlace.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Layers.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/UI/Framework/GameCanvas.h"

REGISTER(PointerPlace)

constexpr float DegreesFromAbove = 110;

namespace CanvasPlace {

namespace {

bool IsElement(const SceneObject& object) { return object.Layer() == Layers::Render("UI"); }

Vector2 OnCanvas(const Vector3& world) {
  const GameCanvas& canvas = *GameCanvas::Instance();
  return canvas.Canvas()->Object()->ToLocal(canvas.WorldToCanvasPosition(world)).Flat();
}

/// The smallest rectangle that holds all of them.
class Extent {
 public:
  void Add(Vector2 point) {
    _low = _isEmpty ? point : Vector2{std::min(_low.x, point.x), std::min(_low.y, point.y)};
    _high = _isEmpty ? point : Vector2{std::max(_high.x, point.x), std::max(_high.y, point.y)};
    _isEmpty = false;
  }
  Rect Area() const { return Rect::Between(_low, _high); }

 private:
  Vector2 _low, _high;
  bool _isEmpty = true;
};

}  // namespace

Vector2 PointOf(const SceneObject& object) {
  return IsElement(object) ? GameCanvas::Instance()->Object()->ToLocal(object.Position()).Flat()
                           : OnCanvas(object.Position());
}

Rect AreaOf(const SceneObject& object) {
  Extent extent;
  extent.Add(PointOf(object));
  if (Ref<Rectangle> element = object.Get<Rectangle>(); element && IsElement(object)) {
    for (const Vector3& corner : element->WorldCorners())
      extent.Add(GameCanvas::Instance()->Object()->ToLocal(corner).Flat());
  }
  for (const Ref<SpriteRenderer>& picture : object.GetAllBelow<SpriteRenderer>()) {
    auto sprite = picture->GetSprite().Get();
    if (!sprite) continue;
    for (Vector2 corner : {Vector2(), Vector2{1, 1}}) {
      Vector2 point = (corner - sprite->pivot) * sprite->size;
      extent.Add(OnCanvas(picture->Object()->ToWorld(Vector3(point))));
    }
  }
  return extent.Area();
}

}  // namespace CanvasPlace

void PointerPlace::Follow(const Aim& upright, const Aim& wide) {
  _upright = upright;
  _wide = wide;
  _ownRotation = Object()->LocalRotation();
  LateTick();
}

void PointerPlace::LateTick() {
  const GameCanvas& canvas = *GameCanvas::Instance();
  const Aim& aim = canvas.IsLandscape() ? _wide : _upright;
  if (!aim.target || Object()->IsMarked()) return;
  if (Object()->Parent() == aim.target) {
    Ref<Rectangle> place = Get<Rectangle>();
    place->SetAnchors(aim.anchor, aim.anchor);
    place->SetAnchoredPosition(aim.offset);
  } else if (!Canvas::Of(*Object())->GetCamera()) {  // it stands in the world itself
    return Object()->SetPosition(aim.target->Position() + Vector3(aim.offset));
  } else {
    Vector2 point = CanvasPlace::PointOf(*aim.target) + aim.offset;
    Object()->SetPosition(canvas.Object()->ToWorld(Vector3(point)));
  }
  bool hasRoom = CanvasPlace::PointOf(*Object()).y - _reach > -canvas.Canvas()->ScreenSize().y / 2;
  Object()->SetLocalRotation(
      Quaternion::Euler({0, 0, aim.rotation + (hasRoom ? 0 : DegreesFromAbove)}) * _ownRotation);
}
