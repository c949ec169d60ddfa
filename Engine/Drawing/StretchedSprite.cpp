#include "Engine/Drawing/StretchedSprite.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "Engine/Data/Register.h"

REGISTER(StretchedSprite)

void StretchedSprite::SetEnds(const Vector3& from, const Vector3& to) {
  _from = _to = nullptr;
  _start = from, _end = to;
}

void StretchedSprite::SetEnds(const Ref<SceneObject>& from, const Ref<SceneObject>& to) {
  _from = from, _to = to;
}

void StretchedSprite::FieldsChanged() {
  Renderer::FieldsChanged();
  _material.Find();
}

void StretchedSprite::Draw(Painter& painter) {
  const Sprite* sprite = _sprite.Get().get();
  if (_from) _start = _from->Position();
  if (_to) _end = _to->Position();
  Vector3 way = _end - _start;
  float length = way.Length();
  if (!sprite || length <= 0 || _share <= 0) return;

  // Drawn in the picture's own size and then scaled, so that sliced ends grow with the width.
  float scale = Object()->World().y.Length() * (_width > 0 ? _width / sprite->size.y : 1);
  if (scale <= 0) return;
  Vector3 ahead = way * (scale / length);
  Affine place{ahead, {-ahead.y, ahead.x}, {0, 0, 1}, _start};
  length /= scale;

  // A sliced picture grows. Any other is uncovered, not squeezed.
  float share = std::min(_share, 1.f);
  if (sprite->IsSliced() && !_tiled) length *= std::exchange(share, 1.f);

  // Whole pictures only, so that no seam shows at the end.
  float count = _tiled ? std::max(1.f, std::round(length / sprite->size.x)) : 1;
  for (float i = 0; i < count && i / count < share; ++i) {
    Rect area{i * length / count, -sprite->size.y / 2, length / count, sprite->size.y};
    Rect part{0, 0, std::min(1.f, share * count - i), 1};
    painter.DrawPart(*sprite, place, area, part, _color, _material.Get());
  }
}
