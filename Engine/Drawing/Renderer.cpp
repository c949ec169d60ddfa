#include "Engine/Drawing/Renderer.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Layers.h"

REGISTER(Renderer)
REGISTER(SpriteRenderer)
REGISTER(RendererGroup)
REGISTER(SpriteMask)

void Renderer::SetSortingLayer(int layer) {
  _sortingLayer = layer;
  _sortingLayerName = Layers::SortingName(layer);
}

void Renderer::SetOrder(int order) { _order = order; }

void Renderer::FieldsChanged() { _sortingLayer = Layers::Sorting(_sortingLayerName); }

void RendererGroup::SortAsOne(int sortingLayer, int order) {
  _sortsAsOne = true;
  _sortingLayer = sortingLayer;
  _sortingLayerName = Layers::SortingName(sortingLayer);
  _order = order;
}

void RendererGroup::FieldsChanged() { _sortingLayer = Layers::Sorting(_sortingLayerName); }

void SpriteRenderer::SetSprite(Asset<Sprite> sprite) { _sprite = std::move(sprite); }

void SpriteRenderer::FieldsChanged() {
  Renderer::FieldsChanged();
  _material.Find();
}

void SpriteRenderer::Draw(Painter& painter) {
  const Sprite* sprite = _sprite.Get().get();
  if (!sprite || _color.a <= 0) return;
  Vector2 size = _size == Vector2() ? sprite->size : _size;
  Rect area{-sprite->pivot.x * size.x, -sprite->pivot.y * size.y, size.x, size.y};
  const Affine& place = Object()->World();
  if (!_flipX && !_flipY) return painter.Draw(*sprite, place, area, _color, _material.Get());
  Affine flipped = place;
  if (_flipX) flipped.x = -flipped.x;
  if (_flipY) flipped.y = -flipped.y;
  painter.Draw(*sprite, flipped, area, _color, _material.Get());
}
