#pragma once

#include "Engine/Drawing/DrawList.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Drawing/Sprite.h"
#include "Engine/Math/Affine.h"

/// What a renderer draws with: the list, and the way from the world to the target's pixels through
/// one camera.
class Painter {
 public:
  Painter(DrawList& list, const Affine& toPixels) : _list(list), _toPixels(toPixels) {}

  DrawList& List() { return _list; }
  Vector2 ToPixels(const Vector3& world) const { return _toPixels.Point(world).Flat(); }
  const Affine& ToPixels() const { return _toPixels; }

  /// What all that follows is multiplied with and cut to; groups and masks set them.
  const Color& Tint() const { return _tint; }
  void SetTint(const Color& tint) { _tint = tint; }
  const Rect& Clip() const { return _clip; }
  void SetClip(const Rect& pixels) { _clip = pixels; }

  /// The picture over a rectangle of a place's own points; stretched in nine parts if it is made
  /// for that.
  void Draw(const Sprite& sprite, const Affine& place, const Rect& area, const Color& color,
            const Material* material = nullptr);
  /// A filled part of it: see Image.
  void DrawPart(const Sprite& sprite, const Affine& place, const Rect& area, const Rect& part,
                const Color& color, const Material* material = nullptr);

 private:
  DrawList& _list;
  Affine _toPixels;
  Color _tint;
  Rect _clip;
};
