#include "Scripts/Quests/Tutorials/ClearPlace.h"

#include <algorithm>

namespace {

constexpr float Gap = 30;  // to the others, and to the edge of the screen

float Held(float value, float from, float to) { return std::max(std::min(value, to), from); }

}  // namespace

Vector2 ClearPlace(const BoxToPlace& box) {
  Vector2 half = box.size / 2;
  Rect room = Rect::Between(box.screen.Low() + half, box.screen.High() - half).Grown(-Gap);
  auto held = [&](Vector2 middle) {
    return Vector2{Held(middle.x, room.x, room.Right()), Held(middle.y, room.y, room.Top())};
  };
  auto covered = [&](Vector2 middle) {
    Rect own = Rect::Between(middle - half, middle + half).Grown(Gap / 2);
    float sum = 0;
    for (const Rect& other : box.others) {
      Vector2 common = own.Common(other).Size();
      sum += common.x * common.y;
    }
    return sum;
  };

  // Beside one of them, if not where it is wanted.
  Vector2 wanted = held(box.wanted);
  std::vector<Vector2> places{wanted};
  for (const Rect& other : box.others) {
    Rect edge = Rect::Between(other.Low() - half, other.High() + half).Grown(Gap);
    for (Vector2 place : {Vector2{wanted.x, edge.y}, Vector2{wanted.x, edge.Top()},
                          Vector2{edge.x, wanted.y}, Vector2{edge.Right(), wanted.y}})
      places.push_back(held(place));
  }
  return *std::ranges::min_element(places, {}, [&](Vector2 place) {
    return std::pair(covered(place), (place - wanted).Length());
  });
}
