#include "Scripts/Quests/Tutorials/CanvasPlace.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Layers.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Input/Collider.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/UI/Framework/GameCanvas.h"

REGISTER(PointerPlace)

namespace CanvasPlace {

namespace {

bool IsElement(const SceneObject& object) { return object.Layer() == Layers::Render("UI"); }

Vector2 OnCanvas(const Vector3& world) {
  const GameCanvas& canvas = *GameCanvas::Instance();
  return canvas.Canvas()->Object()->ToLocal(canvas.WorldToCanvasPosition(world)).Flat();
}

/// The smallest rectangle around all points.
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
  if (auto pointer = object.Get<PointerPlace>()) return pointer->Area();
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
  // A `Figure` has no `SpriteRenderer`; its collider tells its size.
  if (Ref<BoxCollider> body = object.Get<BoxCollider>(); body && !IsElement(object)) {
    Rect area = body->Bounds();
    for (Vector2 corner : {area.Low(), area.High()}) extent.Add(OnCanvas(Vector3(corner)));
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
  } else if (!Canvas::Of(*Object())->GetCamera()) {  // the pointer stands in the world
    return Object()->SetPosition(aim.target->Position() + Vector3(aim.offset));
  } else {
    Vector2 point = CanvasPlace::PointOf(*aim.target) + aim.offset;
    Object()->SetPosition(canvas.Object()->ToWorld(Vector3(point)));
  }
  _turn = TurnIntoRoom();
  Object()->SetLocalRotation(Quaternion::Euler({0, 0, aim.rotation + _turn}) * _ownRotation);
}

Vector2 PointerPlace::Reach(float degrees) const {
  return (Quaternion::Euler({0, 0, degrees}) * Vector3(_reach)).Flat();
}

/// A hand comes from below or, without room there, from above; near the right edge straight down,
/// in a corner from the other side.
float PointerPlace::TurnIntoRoom() const {
  constexpr float Above = 110, Upright = 152, OtherSide = 180, HalfWidth = 30;
  const Vector2 tip = CanvasPlace::PointOf(*Object()),
                screen = GameCanvas::Instance()->Canvas()->ScreenSize();
  const Rect room = Rect::Between(-screen / 2, screen / 2).Grown(-HalfWidth);
  for (float degrees : {0.f, Above, Upright, OtherSide}) {
    if (room.Contains(tip + Reach(degrees))) return degrees;
  }
  return Above;
}

Rect PointerPlace::Area() const {
  const Vector2 tip = CanvasPlace::PointOf(*Object()), end = tip + Reach(_turn);
  return Rect::Between({std::min(tip.x, end.x), std::min(tip.y, end.y)},
                       {std::max(tip.x, end.x), std::max(tip.y, end.y)});
}
