#include "Scripts/Quests/Tutorials/ClearPlace.h"

#include <algorithm>

namespace {

constexpr float Gap = 30;  // between the box and the others, and the edge of the screen

float Held(float value, float from, float to) { return std::max(std::min(value, to), from); }

}  // namespace

Vector2 BoxToPlace::FindClearPlace() const {
  Vector2 half = size / 2;
  Rect room = Rect::Between(screen.Low() + half, screen.High() - half).Grown(-Gap);
  auto held = [&](Vector2 middle) {
    return Vector2{Held(middle.x, room.x, room.Right()), Held(middle.y, room.y, room.Top())};
  };

  // Tries the wanted place, then places beside each of the others.
  Vector2 first = held(wanted);
  std::vector<Vector2> places{first};
  for (const Rect& other : others) {
    Rect edge = Rect::Between(other.Low() - half, other.High() + half).Grown(Gap);
    for (Vector2 place : {Vector2{first.x, edge.y}, Vector2{first.x, edge.Top()},
                          Vector2{edge.x, first.y}, Vector2{edge.Right(), first.y}})
      places.push_back(held(place));
  }
  return *std::ranges::min_element(places, {}, [&](Vector2 place) {
    return std::pair(CoveredAt(place), (place - first).Length());
  });
}

float BoxToPlace::CoveredAt(Vector2 middle) const {
  Rect own = Rect::Between(middle - size / 2, middle + size / 2).Grown(Gap / 2);
  float sum = 0;
  for (const Rect& other : others) {
    Vector2 common = own.Common(other).Size();
    sum += common.x * common.y;
  }
  return sum;
}
