#include "Scripts/Map/Decorations/Arrivals/Dust.h"

#include <algorithm>
#include <cmath>
#include <functional>

#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Engine/Depth/IsoObject.h"
#include "Engine/Math/Easing.h"
#include "Engine/Time/Clock.h"

REGISTER(Dust)

namespace {

constexpr double Longest = 5;  // seconds until dust goes by itself
constexpr float SwellSeconds = 0.16f;

float Between(float from, float to) { return Lerp(from, to, Chance::Share()); }

}  // namespace

void Dust::Stand(const FootLine& foot, Shape::Side side) {
  const Vector2 before = Object()->Position().Flat();
  Shape::Stand(*Get<IsoObject>(), foot, side);
  const Vector2 moved = before - Object()->Position().Flat();
  for (Puff& puff : _puffs) puff.place += moved;
}

void Dust::Add(Puff puff) {
  puff.place -= Object()->Position().Flat();
  puff.phase = Between(0, 6.28f);
  _puffs.push_back(puff);
}

void Dust::Hit(Vector2 place, float strength) {
  const int count = 4 + static_cast<int>(4 * strength);
  for (int i = 0; i < count; ++i) {
    float angle = Between(0.1f, 3.04f);
    Vector2 way = Vector2(std::cos(angle), std::sin(angle)) * Between(0.5f, 0.9f + strength);
    Add({.place = place,
         .way = way,
         .size = Between(0.35f, 0.6f) * (1 + strength),
         .born = Clock::Now(),
         .leaves = Clock::Now(),
         .flight = Between(0.2f, 0.34f)});
  }
}

void Dust::Hide(const Rect& area, float seconds) {
  const float size = std::clamp(0.55f * std::min(area.width, area.height) + 0.2f, 0.7f, 2.4f);
  const float step = size * 0.55f;
  const Vector2 half = area.Size() / 2 - Vector2(size, size) * 0.22f;
  const int columns = static_cast<int>(std::ceil(half.x / step)),
            rows = static_cast<int>(std::ceil(half.y / step));
  const float weight = Shape::WeightOf(area);
  const std::size_t first = _puffs.size();
  for (int row = -rows; row <= rows; ++row) {
    for (int column = -columns; column <= columns; ++column) {
      Vector2 from(static_cast<float>(column) / static_cast<float>(std::max(columns, 1)),
                   static_cast<float>(row) / static_cast<float>(std::max(rows, 1)));
      // A cloud has no corners, and a small one is a ball. But a house has corners to hide.
      if (std::pow(std::abs(from.x), 2 + weight) + std::pow(std::abs(from.y), 2 + weight) >
          1.2f + 0.3f * weight) {
        if (weight < 0.5f) continue;
        from = from * 0.85f;
      }
      Vector2 astray(Between(-0.08f, 0.08f), Between(-0.08f, 0.08f));
      Add({.place = area.Center() + from * half + astray * size,
           .size = size * Between(0.95f, 1.1f),
           .born = Clock::Now() + std::max(seconds - SwellSeconds, 0.f) * (from.y + 1) / 2 -
                   (seconds <= 0),
           .leaves = Clock::Now() + Longest});
    }
  }
  // The puffs lie over each other as in a heap, not in rows.
  std::ranges::sort(
      _puffs.begin() + static_cast<std::ptrdiff_t>(first), _puffs.end(), std::greater(),
      [size](const Puff& puff) { return puff.place.y + size * 0.5f * std::sin(puff.phase); });
}

/// The puffs fly apart like a wreath.
void Dust::Burst() {
  float highest = 0.1f, reach = 0.1f;
  for (const Puff& puff : _puffs) {
    highest = std::max(highest, puff.place.y);
    reach = std::max(reach, std::abs(puff.place.x));
  }
  for (Puff& puff : _puffs) {
    if (puff.leaves <= Clock::Now()) continue;
    Vector2 from(puff.place.x / reach, 2 * puff.place.y / highest - 1);
    puff.leaves = Clock::Now() + Between(0.08f, 0.2f);
    puff.flight = Between(0.4f, 0.65f);
    puff.way = from * Between(0.7f, 1.3f) * puff.size;
  }
}

void Dust::RunOut(const FootLine& foot, float strength) {
  const float width = std::max(foot.back().x - foot.front().x, 0.4f);
  const Vector2 middle = (foot.front() + foot.back()) / 2;
  const int count = 6 + static_cast<int>(width * (2 + 2 * strength));
  for (int i = 0; i < count; ++i) {
    float aside = 2 * static_cast<float>(i) / static_cast<float>(count - 1) - 1;
    // A house has a corner in front, all else is round.
    float forward = foot.size() > 2 ? (middle.y - foot[1].y) * (1 - std::abs(aside))
                                    : 0.18f * width * std::sqrt(1 - aside * aside);
    Vector2 way(aside * Between(0.6f, 1.4f), Between(-0.3f, 0.25f));
    Add({.place = middle + Vector2(aside * width / 2, Between(-0.1f, 0.1f) - forward),
         .way = way * (0.5f + 1.3f * strength),
         .size = Between(0.35f, 0.85f) * (0.7f + 0.7f * strength),
         .born = Clock::Now() + Between(0, 0.06f),
         .leaves = Clock::Now(),
         .flight = Between(0.45f, 0.8f)});
  }
}

void Dust::LateTick() {
  std::erase_if(_puffs, [](const Puff& puff) { return Clock::Now() > puff.leaves + puff.flight; });
  if (_puffs.empty()) Object()->Destroy();
}

float Dust::GoneOf(const Puff& puff, double now) {
  return std::clamp(static_cast<float>(now - puff.leaves) / puff.flight, 0.f, 1.f);
}

float Dust::SizeOf(const Puff& puff, double now) {
  auto age = static_cast<float>(now - puff.born);
  if (age < 0) return 0;
  float swollen = Ease(Easing::OutBack, std::min((age + 0.03f) / SwellSeconds, 1.f));
  float boiling = 1 + 0.08f * std::sin(age * 11 + puff.phase);
  float gone = GoneOf(puff, now);
  return puff.size * swollen * boiling * (1 - gone * gone);
}

/// Draws all rims first, so that the puffs share one outline.
void Dust::Draw(Painter& painter) {
  std::shared_ptr<const Sprite> picture = _puff.Get();
  if (!picture) return;
  for (bool isRim : {true, false}) {
    for (const Puff& puff : _puffs) {
      float size = SizeOf(puff, Clock::Now()) + (isRim ? _rimWidth : 0);
      if (size <= _rimWidth) continue;
      float gone = GoneOf(puff, Clock::Now());
      Affine place = Object()->World();
      place.origin = place.Point(Vector3(puff.place + puff.way * Ease(Easing::OutCubic, gone)));
      painter.Draw(*picture, place, {-size / 2, -size / 2, size, size}, isRim ? _rim : _tint);
    }
  }
}
