#pragma once

#include <span>
#include <vector>

#include "Engine/Drawing/DrawList.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Drawing/Sprite.h"
#include "Engine/Math/Affine.h"

/// What a renderer draws with: the list, and the conversion from the world to the target's pixels
/// through one camera.
class Painter {
 public:
  Painter(DrawList& list, const Affine& toPixels) : _list(list), _toPixels(toPixels) {}

  DrawList& List() { return _list; }
  Vector2 ToPixels(const Vector3& world) const { return _toPixels.Point(world).Flat(); }
  const Affine& ToPixels() const { return _toPixels; }

  /// What is drawn next is multiplied by the tint and cut to the clip. Groups and masks set both.
  const Color& Tint() const { return _tint; }
  void SetTint(const Color& tint) { _tint = tint; }
  const Rect& Clip() const { return _clip; }
  void SetClip(const Rect& pixels) { _clip = pixels; }
  /// Cuts further, to a rectangle in the own points of `place`. For a turned one, the upright box
  /// around it counts.
  void NarrowClip(const Affine& place, const Rect& area);

  /// Draws the picture over a rectangle in the own points of `place`. A sliced picture is stretched
  /// in nine parts.
  void Draw(const Sprite& sprite, const Affine& place, const Rect& area, const Color& color,
            const Material* material = nullptr);
  /// Draws only what lies in `part` (0 to 1 of the area), for bars that fill.
  void DrawPart(const Sprite& sprite, const Affine& place, const Rect& area, const Rect& part,
                const Color& color, const Material* material = nullptr);
  /// Draws only what lies between two directions from the area's middle, for clocks that run down.
  /// They are in degrees from the right, counter-clockwise.
  void DrawSector(const Sprite& sprite, const Affine& place, const Rect& area, float from, float to,
                  const Color& color, const Material* material = nullptr);

  /// A point of a free shape: where it is in the world, in the picture (0 to 1 of its visible part,
  /// y up), and its colour.
  struct Corner {
    Vector3 place;
    Vector2 picture;
    Color color;
  };
  /// Draws a band through successive pairs of corners: left, right, left, right...
  void DrawStrip(const Sprite& sprite, const std::vector<Corner>& corners,
                 const Material* material = nullptr);
  /// Draws any triangles. Their corners are in the own points of `place`.
  void DrawMesh(const Sprite& sprite, const Affine& place, std::span<const Corner> corners,
                std::span<const std::uint16_t> indices, const Color& color = {},
                const Material* material = nullptr);
  /// Whether a part of this rectangle, in the own points of `place`, may be seen.
  bool Shows(const Affine& place, const Rect& area) const;

 private:
  DrawState StateFor(const Sprite& sprite, const Affine& place, const Rect& area,
                     const Material* material) const;

  DrawList& _list;
  Affine _toPixels;
  Color _tint;
  Rect _clip = NoClip;
  DrawState _plain;  // of the last picture without a material
};
