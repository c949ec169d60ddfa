#include "Engine/Depth/IsoObject.h"

#include <algorithm>

#include "Engine/Core/Reset.h"
#include "Engine/Data/Register.h"
#include "Engine/Scene/World.h"

REGISTER(IsoObject)

namespace {

/// A still thing as it was sorted last.
struct Still {
  Ref<IsoObject> object;
  unsigned place;  // the version of its place
};
std::vector<Still> stills;
DepthOrder::Standing standing;
const Reset reset([] { stills.clear(), standing.KeepFirst(0); });

bool IsAsBefore(const std::vector<IsoObject*>& now) {
  return std::ranges::equal(now, stills, [](IsoObject* object, const Still& still) {
    return still.object.OrNull() == object && object->Object()->PlaceVersion() == still.place;
  });
}

void SetDistance(SceneObject& object, float distance) {
  Ref<SceneObject> parent = object.Parent();
  Vector3 place = object.LocalPosition();
  place.z += (distance - object.Position().z) / (parent ? parent->World().z.z : 1);
  object.SetLocalPosition(place);
}

void SortStills(const std::vector<IsoObject*>& objects) {
  stills.clear();
  standing.KeepFirst(0);
  std::vector<FootLine> feet;
  for (const IsoObject* object : objects) feet.push_back(object->Foot());
  float step = (DepthOrder::Farthest - DepthOrder::Nearest) / static_cast<float>(feet.size() + 1);
  float distance = DepthOrder::Farthest;
  for (int i : DepthOrder::Sort(feet)) {
    distance -= step;
    SetDistance(*objects[i]->Object(), distance);
    standing.Add(std::move(feet[i]), distance);
  }
  for (IsoObject* object : objects) stills.push_back({object, object->Object()->PlaceVersion()});
}

/// Places the farthest walkers first, so that nearer ones can be placed among them.
void PlaceWalkers(const std::vector<IsoObject*>& objects) {
  std::vector<std::pair<FootLine, IsoObject*>> walkers;
  for (IsoObject* object : objects) walkers.push_back({object->Foot(), object});
  std::ranges::stable_sort(walkers, std::greater(),
                           [](const auto& walker) { return walker.first.front().y; });
  for (auto& [foot, object] : walkers) {
    float distance = standing.DistanceOf(foot);
    SetDistance(*object->Object(), distance);
    standing.Add(std::move(foot), distance);
  }
  standing.KeepFirst(stills.size());
}

}  // namespace

void IsoObject::OnCreated() {
  SortAsOne(SortingLayer(), Order());
  Ref<SceneObject> parent = Object()->Parent();
  if (auto outer = parent ? parent->GetAbove<IsoObject>() : nullptr) {
    outer->_holdsAnother = true;
    outer->SetEnabled(false);
  }
}

void IsoObject::SetHeight(float height) {
  Ref<SceneObject> raised = _raised ? _raised : Object();
  Vector3 place = raised->LocalPosition();
  place.y += height - std::exchange(_height, height);
  raised->SetLocalPosition(place);
}

FootLine IsoObject::Foot() const {
  Vector2 place = Object()->Position().Flat();
  if (!_raised) place.y -= _height;
  if (_baseline.empty()) return {place};
  FootLine foot = _baseline;
  for (Vector2& point : foot) point += place;
  return foot;
}

void IsoObject::SortAll() {
  std::vector<IsoObject*> still, walking;
  for (Component* component : World::FindComponents(Class::Of<IsoObject>(), false)) {
    auto* object = static_cast<IsoObject*>(component);
    if (!object->_holdsAnother) (object->_walks ? walking : still).push_back(object);
  }
  if (!IsAsBefore(still)) SortStills(still);
  if (!walking.empty()) PlaceWalkers(walking);
}
