#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Drawing/Painter.h"
#include "Engine/Scene/SceneObject.h"

/// Anything that a camera can see. What is drawn later covers what was drawn before: ordered by
/// sorting layer, order in the layer, distance (far first), place in the tree.
class Renderer : public Component {
  FIELDS(Component, Named(_sortingLayerName, "sortingLayer"), Named(_order, "order"))

 public:
  int SortingLayer() const { return _sortingLayer; }
  void SetSortingLayer(int layer);
  int Order() const { return _order; }
  void SetOrder(int order);

  virtual void Draw(Painter& painter) = 0;
  /// Whether it draws the renderers below its object, as a canvas does. The scene then draws only
  /// those of them for which this is true too.
  virtual bool DrawsBelow() const { return false; }
  void FieldsChanged() override;

 private:
  std::string _sortingLayerName = "Default";
  int _sortingLayer = 0;
  int _order = 0;
};

/// A picture in the world.
class SpriteRenderer : public Renderer {
  FIELDS(Renderer, _sprite, _color, Named(_material.name, "materialName"), _flipX, _flipY, _size)

 public:
  const Asset<Sprite>& GetSprite() const { return _sprite; }
  void SetSprite(Asset<Sprite> sprite);
  const Color& GetColor() const { return _color; }
  void SetColor(const Color& color) { _color = color; }
  void SetAlpha(float alpha) { _color.a = alpha; }
  /// The shared material, or the renderer's own copy, which `OwnMaterial` makes when first called.
  const Material* GetMaterial() const { return _material.Get(); }
  Material& OwnMaterial() { return _material.Own(); }
  void SetMaterial(std::shared_ptr<const Material> material) { _material.Set(std::move(material)); }
  /// The size in units; (0, 0) for the sprite's own size.
  void SetSize(Vector2 size) { _size = size; }

  void Draw(Painter& painter) override;
  void FieldsChanged() override;

 private:
  Asset<Sprite> _sprite;
  Color _color;
  MaterialSlot _material;
  bool _flipX = false, _flipY = false;
  Vector2 _size;
};

/// Tints and fades all renderers on and below its object. Can also sort them as one: among all
/// others by the group's layer, order and place, among themselves by their own.
class RendererGroup : public Component {
  FIELDS(Component, _alpha, _tint, _sortsAsOne, Named(_sortingLayerName, "sortingLayer"),
         Named(_order, "order"))

 public:
  float Alpha() const { return _alpha; }
  void SetAlpha(float alpha) { _alpha = alpha; }
  const Color& Tint() const { return _tint; }
  void SetTint(const Color& tint) { _tint = tint; }
  bool SortsAsOne() const { return _sortsAsOne; }
  void SortAsOne(int sortingLayer, int order);
  int SortingLayer() const { return _sortingLayer; }
  int Order() const { return _order; }
  void FieldsChanged() override;

 private:
  float _alpha = 1;
  Color _tint;
  bool _sortsAsOne = false;
  std::string _sortingLayerName = "Default";
  int _sortingLayer = 0;
  int _order = 0;
};

/// Cuts all that renderers on and below its object draw to a rectangle. It lies around the object's
/// place, or around a point beside it.
class SpriteMask : public Component {
  FIELDS(Component, _size, _offset)

 public:
  Vector2 Size() const { return _size; }
  void SetSize(Vector2 size) { _size = size; }
  void SetOffset(Vector2 offset) { _offset = offset; }
  /// The rectangle in the object's own points.
  Rect Area() const { return Rect::Between(_offset - _size / 2, _offset + _size / 2); }

 private:
  Vector2 _size{1, 1}, _offset;
};
