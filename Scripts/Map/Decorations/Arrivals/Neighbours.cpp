#include "Scripts/Map/Decorations/Arrivals/Neighbours.h"

#include <algorithm>

#include "Engine/Depth/IsoObject.h"
#include "Engine/Scene/World.h"
#include "Scripts/Map/Decorations/Arrivals/Shape.h"
#include "Scripts/Map/Scenery/MapAnimator.h"

namespace {

constexpr float SecondsPerUnit = 0.055f;  // of the wave that runs through the ground

Ref<SceneObject> LoosePart(const SceneObject& thing) {
  Ref<SceneObject> body = thing.Find("Body");
  return body ? body : thing.Find("Picture");
}

}  // namespace

void Neighbours::Hop(const SceneObject& slot, const Rect& landed, float weight) {
  const float reach = 1.2f + 4 * weight;
  for (const Ref<IsoObject>& thing : World::FindAll<IsoObject>()) {
    if (thing->Walks() || thing->Object()->IsBelow(slot)) continue;
    Vector2 place = thing->Object()->Position().Flat();
    Vector2 nearest(std::clamp(place.x, landed.x, landed.Right()), landed.y);
    float away = Distance(place, nearest);
    Ref<SceneObject> part = away < reach ? LoosePart(*thing->Object()) : nullptr;
    if (!part) continue;
    float height = (0.12f + 0.5f * weight) * (1 - 0.7f * away / reach);
    height /= 0.6f + 0.5f * Shape::Of(*part).height;
    MapAnimator::Hop(part, height, away * SecondsPerUnit);
  }
}
