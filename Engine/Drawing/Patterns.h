#pragma once

#include "Engine/Drawing/Renderer.h"

/// A picture that repeats over the ground. It is cut to its shape once; after that a frame costs
/// only the pieces in view.
class PatternRenderer : public Renderer {
  FIELDS(Renderer, _sprite, _color, Named(_material.name, "materialName"), _points, _size)

 public:
  const Color& GetColor() const { return _color; }
  void SetColor(const Color& color) { _color = color; }

  void Draw(Painter& painter) override;
  void FieldsChanged() override;

 protected:
  /// The corners are in the object's own points.
  struct Piece {
    std::vector<Painter::Corner> corners;
    std::vector<std::uint16_t> indices;
    Rect bounds;

    /// Adds a convex shape.
    void Add(std::span<const Painter::Corner> shape);
  };
  virtual std::vector<Piece> Cut(const Sprite& sprite) const = 0;

  std::vector<Vector2> _points;
  Vector2 _size{4, 4};  ///< of one picture, in units

 private:
  Asset<Sprite> _sprite;  // none for a plain colour
  Color _color;
  MaterialSlot _material;
  std::vector<Piece> _pieces;
};

/// Fills the area between some points: a meadow, a lake. `softness` is how far it fades out beyond
/// them.
class PatternArea : public PatternRenderer {
  FIELDS(PatternRenderer, _softness)

 protected:
  std::vector<Piece> Cut(const Sprite& sprite) const override;

 private:
  float _softness = 0;
};

/// A band along a line, or along the edge of an area: a road, a shore. The picture repeats along it
/// and brings its own edges. The ends fade out, so that a road can begin on another one.
class PatternBand : public PatternRenderer {
  FIELDS(PatternRenderer, _isClosed, _fading)

 protected:
  std::vector<Piece> Cut(const Sprite& sprite) const override;

 private:
  bool _isClosed = false;
  float _fading = 0;  // the length of the fading ends, in units
};
