#include "Engine/Drawing/StretchedSprite.h"

#include <algorithm>
#include <cmath>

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
  if (!_materialName.empty()) _material = Assets::Get<Material>(_materialName);
}

void StretchedSprite::Draw(Painter& painter) {
  const Sprite* sprite = _sprite.Get().get();
  if (_from) _start = _from->Position();
  if (_to) _end = _to->Position();
  Vector3 way = _end - _start;
  float length = way.Length();
  if (!sprite || length <= 0 || _share <= 0) return;

  float height = _width > 0 ? _width : sprite->size.y;
  Vector3 ahead = way / length;
  Affine place{ahead, {-ahead.y, ahead.x}, {0, 0, 1}, _start};
  // Whole pictures only, so that no seam shows at the end.
  float tile = sprite->size.x * height / sprite->size.y;
  float count = _tiled ? std::max(1.f, std::round(length / tile)) : 1;
  for (float i = 0; i < count && i / count < _share; ++i) {
    Rect area{i * length / count, -height / 2, length / count, height};
    Rect part{0, 0, std::min(1.f, _share * count - i), 1};
    painter.DrawPart(*sprite, place, area, part, _color, _material.get());
  }
}
