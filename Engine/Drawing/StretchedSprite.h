#pragma once

#include "Engine/Drawing/Renderer.h"

/// A picture stretched from one point of the world to another: a beam, a bolt, a rope. Its left
/// edge lies at the start.
class StretchedSprite : public Renderer {
  FIELDS(Renderer, _sprite, _color, Named(_material.name, "materialName"), _from, _to, _width,
         _share, _tiled)

 public:
  /// Sets fixed points, or objects that the ends follow.
  void SetEnds(const Vector3& from, const Vector3& to);
  void SetEnds(const Ref<SceneObject>& from, const Ref<SceneObject>& to);
  void SetSprite(Asset<Sprite> sprite) { _sprite = std::move(sprite); }
  const Color& GetColor() const { return _color; }
  void SetColor(const Color& color) { _color = color; }
  void SetAlpha(float alpha) { _color.a = alpha; }
  void SetMaterial(std::shared_ptr<const Material> material) { _material.Set(std::move(material)); }
  /// In the object's own units; 0 for the picture's height.
  void SetWidth(float width) { _width = width; }
  /// How much of the way from start to end it covers, 0 to 1.
  void SetShare(float share) { _share = share; }

  void Draw(Painter& painter) override;
  void FieldsChanged() override;

 private:
  Asset<Sprite> _sprite;
  Color _color;
  MaterialSlot _material;
  Ref<SceneObject> _from, _to;
  Vector3 _start, _end;
  float _width = 0, _share = 1;
  bool _tiled = false;
};
