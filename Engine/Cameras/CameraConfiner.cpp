#include "Engine/Cameras/CameraConfiner.h"

#include "Engine/Data/Register.h"
#include "Engine/Input/Collider.h"

REGISTER(CameraConfiner)

Shot CameraConfiner::Confine(const Shot& shot, float aspect) {
  if (_bounds) _area = _bounds->Bounds();
  _hasDisplaced = false;
  if (_area.width <= 0 || _area.height <= 0) return shot;

  Shot confined = shot;
  confined.size = std::min({shot.size, _area.height / 2, _area.width / 2 / aspect});
  Vector2 half{confined.size * aspect, confined.size};
  // If the picture fills the box, rounding must not swap the limits.
  Vector2 low = _area.Low() - Vector2{0, aspect < 1 ? _below : 0} + half,
          high = _area.High() - half;
  confined.middle = {std::clamp(shot.middle.x, low.x, std::max(low.x, high.x)),
                     std::clamp(shot.middle.y, low.y, std::max(low.y, high.y))};
  _hasDisplaced = confined.middle != shot.middle;
  return confined;
}
