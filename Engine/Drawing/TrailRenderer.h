#pragma once

#include <deque>

#include "Engine/Drawing/Renderer.h"
#include "Engine/Math/Curve.h"

/// The band that a moving object leaves behind and that fades with time. The right edge of its
/// picture lies at the object. Lengths are in the object's own units.
class TrailRenderer : public Renderer {
  FIELDS(Renderer, _sprite, Named(_material.name, "materialName"), _time, _width, _widthOverLength,
         _colors, _step)

 public:
  /// Forgets the way so far: for pooled objects that jump to a new start.
  void Clear() { _points.clear(); }
  /// Seconds for which a point of the way is seen.
  void SetTime(float seconds) { _time = seconds; }
  void SetWidth(float width) { _width = width; }
  /// From the object (0) to the end of the trail (1).
  void SetColors(Gradient colors) { _colors = std::move(colors); }
  void SetSprite(Asset<Sprite> sprite) { _sprite = std::move(sprite); }
  void SetMaterial(std::shared_ptr<const Material> material) { _material.Set(std::move(material)); }

  void Draw(Painter& painter) override;
  void FieldsChanged() override;

 protected:
  void OnActivated() override { Clear(); }
  void LateTick() override;

 private:
  struct Point {
    Vector3 place;
    double time;
  };

  Asset<Sprite> _sprite;
  MaterialSlot _material;
  float _time = 0.5f;
  float _width = 0.3f;
  Curve _widthOverLength{{{0, 1}, {1, 0, Easing::Linear}}};
  Gradient _colors;
  float _step = 0.05f;        // between two points of the way
  std::deque<Point> _points;  // the newest first; that one moves with the object
};
