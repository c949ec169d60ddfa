#include "Engine/Cameras/TargetGroup.h"

#include <algorithm>

#include "Engine/Data/Register.h"

REGISTER(TargetGroup)
REGISTER(GroupFraming)

namespace {

bool IsSeen(const TargetGroup::Target& target) { return target.object && target.weight > 0; }

}  // namespace

bool TargetGroup::IsEmpty() const { return std::ranges::none_of(_targets, IsSeen); }

Rect TargetGroup::Area() const {
  constexpr float Far = 1e9f;
  Vector2 low{Far, Far}, high{-Far, -Far};
  for (const Target& target : _targets) {
    if (!IsSeen(target)) continue;
    Vector2 place = target.object->Position().Flat();
    low = {std::min(low.x, place.x - target.radius), std::min(low.y, place.y - target.radius)};
    high = {std::max(high.x, place.x + target.radius), std::max(high.y, place.y + target.radius)};
  }
  return Rect::Between(low, high);
}

Shot GroupFraming::Frame(const Rect& area, float aspect) const {
  const float ofHeight = _filledHeight > 0 ? _filledHeight : _filled;
  const float needed = std::max(area.height / ofHeight, area.width / aspect / _filled) / 2;
  return {area.Center(), std::max(_minimumSize, needed)};
}
