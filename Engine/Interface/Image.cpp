#include "Engine/Data/Register.h"
#include "Engine/Drawing/Painter.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Layout.h"

REGISTER(Graphic)
REGISTER(Image)
REGISTER(TouchArea)

void Graphic::OnCreated() { Object()->GetOrAdd<Rectangle>(); }

const Ref<Rectangle>& Graphic::Box() const {
  if (!_rectangle) _rectangle = Object()->GetOrAdd<Rectangle>();
  return _rectangle;
}

void Graphic::FieldsChanged() { _material.Find(); }

void Image::SetSprite(Asset<Sprite> sprite) {
  if (sprite == _sprite) return;
  _sprite = std::move(sprite);
  Layout::MarkWish(*Object());
}

void Image::SetNativeSize() {
  if (const Sprite* sprite = _sprite.Get().get()) Box()->SetSize(sprite->size);
}

Vector2 Image::PreferredSize(float width) const {
  const Sprite* sprite = _sprite.Get().get();
  if (!sprite) return {};
  const Insets& slice = sprite->slice;
  if (sprite->IsSliced()) return {slice.left + slice.right, slice.bottom + slice.top};
  if (width <= 0 || !_keepAspect) return sprite->size;
  return {width, width * sprite->size.y / sprite->size.x};
}

void Image::Draw(Painter& painter) {
  if (GetColor().a <= 0) return;
  static const Sprite plain;
  const Sprite* sprite = _sprite ? _sprite.Get().get() : &plain;
  if (!sprite) return;
  Rect area = Box()->Area();
  if (_keepAspect && sprite != &plain) area = area.Fitted(sprite->size);
  const Affine& place = Object()->World();
  const Material* material = GetMaterial();
  float amount = std::clamp(_fillAmount, 0.f, 1.f);
  if (_fill == Fill::None) return painter.Draw(*sprite, place, area, GetColor(), material);
  if (amount <= 0) return;
  if (_fill == Fill::Radial) {
    float turn = 360 * amount;
    float from = _clockwise ? _fillOrigin - turn : _fillOrigin;
    return painter.DrawSector(*sprite, place, area, from, from + turn, GetColor(), material);
  }
  Rect part{0, 0, 1, 1};
  if (_fill == Fill::Left || _fill == Fill::Right) part.width = amount;
  if (_fill == Fill::Bottom || _fill == Fill::Top) part.height = amount;
  if (_fill == Fill::Right) part.x = 1 - amount;
  if (_fill == Fill::Top) part.y = 1 - amount;
  if (!sprite->IsSliced())
    return painter.DrawPart(*sprite, place, area, part, GetColor(), material);
  // A sliced picture is shortened, so that it keeps both its ends.
  area = {area.x + part.x * area.width, area.y + part.y * area.height, part.width * area.width,
          part.height * area.height};
  painter.Draw(*sprite, place, area, GetColor(), material);
}
