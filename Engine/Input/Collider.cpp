#include "Engine/Input/Collider.h"

#include <algorithm>
#include <set>
#include <tuple>

#include "Engine/Core/Reset.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Layers.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Scene/HookLists.h"
#include "Engine/Scene/World.h"

REGISTER(Collider)
REGISTER(BoxCollider)
REGISTER(CircleCollider)

namespace {

constexpr float Slack = 0.001f;  // units; neighbours that only meet do not touch

Vector2 NearestOn(Vector2 from, Vector2 to, Vector2 point) {
  Vector2 way = to - from;
  float length = Dot(way, way);
  return length > 0 ? from + way * std::clamp(Dot(point - from, way) / length, 0.f, 1.f) : from;
}

/// Whether all of `b` lies beyond one of `a`'s sides, or the other way round.
template <class Shape>
bool AreApart(const Shape& a, const Shape& b) {
  for (const Shape* shape : {&a, &b}) {
    for (int i = 0; i < shape->count; ++i) {
      Vector2 side = shape->corners[(i + 1) % shape->count] - shape->corners[i];
      Vector2 across{-side.y, side.x};
      auto reach = [&](const Shape& of) {
        float low = Dot(of.corners[0], across), high = low;
        for (int k = 1; k < of.count; ++k) {
          low = std::min(low, Dot(of.corners[k], across));
          high = std::max(high, Dot(of.corners[k], across));
        }
        return std::pair(low, high);
      };
      auto [lowA, highA] = reach(a);
      auto [lowB, highB] = reach(b);
      if (std::min(highA - lowB, highB - lowA) < Slack * across.Length()) return true;
    }
  }
  return false;
}

template <class Shape>
float DistanceTo(const Shape& shape, Vector2 point) {
  if (shape.count == 1) return Distance(shape.corners[0], point);
  if (!AreApart(shape, Shape{{point}, 1})) return 0;
  float nearest = 1e9f;
  for (int i = 0; i < shape.count; ++i) {
    Vector2 next = shape.corners[(i + 1) % shape.count];
    nearest = std::min(nearest, Distance(NearestOn(shape.corners[i], next, point), point));
  }
  return nearest;
}

template <class Shape>
bool Overlap(const Shape& a, const Shape& b) {
  if (b.count == 1) return DistanceTo(a, b.corners[0]) < a.radius + b.radius - Slack;
  if (a.count == 1) return DistanceTo(b, a.corners[0]) < a.radius + b.radius - Slack;
  return !AreApart(a, b);
}

template <class Shape>
Rect BoundsOf(const Shape& shape) {
  Vector2 low = shape.corners[0], high = low;
  for (int i = 1; i < shape.count; ++i) {
    Vector2 corner = shape.corners[i];
    low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
    high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
  }
  return Rect::Between(low, high).Grown(shape.radius);
}

constexpr std::uint32_t HearsTouching = 16;  // a bit of Class::Hooks

}  // namespace

/// The colliders that touch each other. Looks only at pairs of which one object has `OnTouching`.
class Contacts {
 public:
  void Find() {
    if (!HookLists::IsTouchingHeard()) return _touching.clear();
    Refresh();
    if (!_isHeard) return;
    _present.clear();
    for (auto [collider, isHeard] : _all) {
      if (!collider->IsActive() || World::IsGoing(*collider->Object())) continue;
      Collider::Shape shape = collider->GetShape();
      _present.push_back({collider, isHeard, shape, BoundsOf(shape)});
    }
    std::ranges::sort(_present, {}, [](const Present& one) { return one.bounds.x; });

    std::set<Pair> touching;
    std::vector<Pair> begun;
    for (std::size_t i = 0; i < _present.size(); ++i) {
      const Present& a = _present[i];
      for (std::size_t k = i + 1; k < _present.size(); ++k) {
        const Present& b = _present[k];
        if (b.bounds.x > a.bounds.Right()) break;
        if (!(a.isHeard || b.isHeard) || a.bounds.y > b.bounds.Top() ||
            b.bounds.y > a.bounds.Top() || a.collider->Object() == b.collider->Object() ||
            !Overlap(a.shape, b.shape))
          continue;
        Pair pair = std::minmax(Ref<Collider>(a.collider), Ref<Collider>(b.collider));
        if (!_touching.contains(pair)) begun.push_back(pair);
        touching.insert(std::move(pair));
      }
    }
    _touching = std::move(touching);
    for (const auto& [one, other] : begun) {
      World::TellTouching(one, other);
      World::TellTouching(other, one);
    }
  }

 private:
  using Pair = std::pair<Ref<Collider>, Ref<Collider>>;
  struct Present {
    Collider* collider;
    bool isHeard;
    Collider::Shape shape;
    Rect bounds;
  };

  void Refresh() {
    if (_treeVersion == World::TreeVersion()) return;
    _treeVersion = World::TreeVersion();
    _all.clear();
    _isHeard = false;
    for (Component* component : World::FindComponents(Class::Of<Collider>(), true)) {
      bool isHeard = std::ranges::any_of(
          component->Object()->Components(),
          [](const Component* one) { return one->GetClass().Hooks() & HearsTouching; });
      _isHeard = _isHeard || isHeard;
      _all.emplace_back(static_cast<Collider*>(component), isHeard);
    }
    if (!_isHeard) _touching.clear();
  }

  std::vector<std::pair<Collider*, bool>> _all;
  std::vector<Present> _present;
  std::set<Pair> _touching;
  unsigned _treeVersion = 0;
  bool _isHeard = false;
};

namespace {

Contacts contacts;
const Reset resetCollider([] { contacts = Contacts(); });

}  // namespace

void Collider::TellTouching() { contacts.Find(); }

Rect Collider::Bounds() const { return BoundsOf(GetShape()); }

bool Collider::Touches(const Collider& other) const {
  return Overlap(GetShape(), other.GetShape());
}

Ref<Collider> Collider::At(const Vector3& world, std::uint32_t layers) {
  Collider* nearest = nullptr;
  std::tuple<int, int, float> nearestTurn;
  for (Component* component : World::FindComponents(Class::Of<Collider>(), false)) {
    auto* collider = static_cast<Collider*>(component);
    const SceneObject& object = *collider->Object();
    if (!collider->IsActive() || !(layers & Layers::Bit(object.Layer())) ||
        !collider->Contains(world))
      continue;
    Ref<Renderer> seen = object.GetBelow<Renderer>();
    std::tuple turn(seen ? seen->SortingLayer() : 0, seen ? seen->Order() : 0,
                    -object.Position().z);
    if (nearest && turn < nearestTurn) continue;
    nearest = collider;
    nearestTurn = turn;
  }
  return nearest;
}

Rect BoxCollider::Area() const {
  Vector2 low = Offset() - _size / 2;
  return {low.x, low.y, _size.x, _size.y};
}

bool BoxCollider::Contains(const Vector3& world) const {
  const Affine& place = Object()->World();
  bool hasArea = Cross(place.x, place.y).z != 0;  // else all points would map to its pivot
  return hasArea && Area().Contains(place.Inverse().Point(world).Flat());
}

Collider::Shape BoxCollider::GetShape() const {
  Rect area = Area();
  const Affine& place = Object()->World();
  auto corner = [&](float x, float y) { return place.Point({x, y}).Flat(); };
  return {{corner(area.x, area.y), corner(area.Right(), area.y), corner(area.Right(), area.Top()),
           corner(area.x, area.Top())},
          4};
}

bool CircleCollider::Contains(const Vector3& world) const {
  Shape shape = GetShape();
  return Distance(shape.corners[0], world.Flat()) <= shape.radius;
}

Collider::Shape CircleCollider::GetShape() const {
  const SceneObject& object = *Object();
  Vector3 scale = object.Scale();
  return {{object.ToWorld(Offset()).Flat()},
          1,
          _radius * std::max(std::abs(scale.x), std::abs(scale.y))};
}
