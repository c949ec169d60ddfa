#include "Engine/Interface/Rectangle.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Layout.h"

REGISTER(Rectangle)

void Rectangle::OnCreated() { Layout::Mark(*Object()); }

void Rectangle::FieldsChanged() {
  const SceneObject& object = *Object();
  if (!_heldTo && object.Moves() != _moves) {
    // A template's "position" shifts the element from where its anchors hold it.
    _placed = object.UnsettledPosition().Flat();
    _position += _placed;
    _moves = object.Moves();
  }
  Layout::Mark(object);
}

void Rectangle::SetAnchors(Vector2 min, Vector2 max) {
  if (min == _anchorMin && max == _anchorMax) return;
  _anchorMin = min, _anchorMax = max;
  Layout::Mark(*Object());
}

void Rectangle::SetPivot(Vector2 pivot) {
  if (pivot == _pivot) return;
  _pivot = pivot;
  Layout::Mark(*Object());
}

/// Since the last layout.
Vector2 Rectangle::MovedBy() const { return Object()->LocalPosition().Flat() - _placed; }

Vector2 Rectangle::AnchoredPosition() const {
  Layout::Finish();
  return _position + MovedBy();
}

void Rectangle::SetAnchoredPosition(Vector2 position) {
  SceneObject& object = *Object();
  Vector3 place = object.UnsettledPosition();
  if (_heldTo && _heldTo == object.Parent().IfAny()) {
    // Causes no layout: an element that moves every frame must cost nothing.
    place = object.LocalPosition();  // new anchors or a new size may have moved it
    place += position - _position - MovedBy();
    object.SetLocalPosition(place);
  }
  _position = position;
  _placed = place.Flat();
  _moves = object.Moves();
}

void Rectangle::SetDelta(Vector2 delta) {
  if (delta == _sizeDelta) return;
  _sizeDelta = delta;
  Layout::Mark(*Object());
}

void Rectangle::SetSizeDelta(Vector2 delta) { SetDelta(delta); }

Insets Rectangle::Margins() const {
  Vector2 position = AnchoredPosition();
  Vector2 low = position - _pivot * _sizeDelta, high = low + _sizeDelta;
  return {low.x, low.y, -high.x, -high.y};
}

void Rectangle::SetMargins(const Insets& margins) {
  Vector2 low{margins.left, margins.bottom}, high{-margins.right, -margins.top};
  SetDelta(high - low);
  SetAnchoredPosition(low + _pivot * (high - low));
}

void Rectangle::Stretch(const Insets& margins) {
  SetAnchors({0, 0}, {1, 1});
  SetMargins(margins);
}

Vector2 Rectangle::Size() const {
  Layout::Finish();
  return _size;
}

Vector2 Rectangle::AnchoredSize() const {
  Ref<SceneObject> parent = Object()->Parent();
  if (_anchorMin == _anchorMax || !parent) return {};
  Ref<Rectangle> above = parent->Get<Rectangle>();
  return above ? (_anchorMax - _anchorMin) * above->Size() : Vector2();
}

void Rectangle::SetSize(Vector2 size) { SetDelta(size - AnchoredSize()); }
void Rectangle::SetWidth(float width) { SetDelta({width - AnchoredSize().x, _sizeDelta.y}); }
void Rectangle::SetHeight(float height) { SetDelta({_sizeDelta.x, height - AnchoredSize().y}); }

Rect Rectangle::Area() const {
  Vector2 size = Size();
  return {-_pivot.x * size.x, -_pivot.y * size.y, size.x, size.y};
}

std::array<Vector3, 4> Rectangle::WorldCorners() const {
  Rect area = Area();
  const Affine& place = Object()->World();
  return {place.Point(area.Low()), place.Point({area.Right(), area.y}), place.Point(area.High()),
          place.Point({area.x, area.Top()})};
}

bool Rectangle::Contains(const Vector3& world) const {
  // If the element is scaled to nothing, every point would be found at its pivot.
  const Affine& place = Object()->World();
  if (place.x == Vector3() || place.y == Vector3()) return false;
  return Area().Contains(Object()->ToLocal(world).Flat());
}
