#include "Scripts/Map/Decorations/Arrivals/Shape.h"

#include <algorithm>
#include <cmath>

#include "Engine/Depth/IsoObject.h"
#include "Engine/Drawing/Renderer.h"

Rect Shape::Of(const Sprite& picture) {
  const Rect& seen = picture.trimmed;
  return {(seen.x - picture.pivot.x) * picture.size.x, (seen.y - picture.pivot.y) * picture.size.y,
          seen.width * picture.size.x, seen.height * picture.size.y};
}

Rect Shape::Of(const SceneObject& thing) {
  Rect found;
  for (const Ref<SpriteRenderer>& renderer : thing.GetAllBelow<SpriteRenderer>()) {
    auto picture = renderer->GetSprite().Get();
    if (!picture) continue;
    Rect own = Of(*picture);
    const Affine& world = renderer->Object()->World();
    found = Join(found, Rect::Between(world.Point(Vector3(own.Low())).Flat(),
                                      world.Point(Vector3(own.High())).Flat()));
  }
  return found;
}

Rect Shape::Join(const Rect& a, const Rect& b) {
  if (a.width <= 0) return b;
  if (b.width <= 0) return a;
  return Rect::Between({std::min(a.x, b.x), std::min(a.y, b.y)},
                       {std::max(a.Right(), b.Right()), std::max(a.Top(), b.Top())});
}

FootLine Shape::FootOf(const SceneObject& thing) {
  Ref<IsoObject> standing = thing.Get<IsoObject>();
  if (standing && standing->Foot().size() > 1) return standing->Foot();
  const Rect shape = Of(thing);
  const float low = thing.Position().y;
  return {{shape.x + shape.width * 0.1f, low}, {shape.Right() - shape.width * 0.1f, low}};
}

void Shape::Stand(IsoObject& object, const FootLine& foot, Side side) {
  constexpr float Apart = 0.02f;
  const Vector2 middle = (foot.front() + foot.back()) / 2;
  FootLine line = foot;
  for (Vector2& point : line) point += Vector2(0, side == Side::Behind ? Apart : -Apart) - middle;
  object.SetBaseline(std::move(line));
  object.Object()->SetPosition(Vector3(middle, object.Object()->Position().z));
}

float Shape::WeightOf(const Rect& shape) {
  constexpr float Pot = 1.2f, House = 4.4f;  // sides of a square that covers as much
  float side = std::sqrt(std::max(shape.width * shape.height, 0.f));
  return std::clamp((side - Pot) / (House - Pot), 0.f, 1.f);
}
