#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "Engine/Data/Enum.h"
#include "Engine/Math/Color.h"
#include "Engine/Math/Rect.h"

class Texture;

constexpr std::uint16_t PlainEdge = 0x8000;  ///< 0.5, in steps of 1/65536
constexpr std::uint16_t PlainSlope = 256;    ///< 1, in steps of 1/256

/// One corner of a triangle, in pixels from the target's lower left. Colour is premultiplied; alpha
/// 0 with colour adds light. `edge` and `slope` cut a distance field: a pixel has the value (texel
/// - edge) * slope + 0.5, clamped to 0 to 1. `PlainEdge` and `PlainSlope` leave a picture as it is.
struct Vertex {
  float x = 0, y = 0;
  std::uint16_t u = 0, v = 0;  ///< parts of the texture, 0 to 65535, v from its top
  std::uint32_t color = 0;     ///< bytes red, green, blue, alpha
  std::uint16_t edge = PlainEdge, slope = PlainSlope;
};
static_assert(sizeof(Vertex) == 20);

std::uint32_t Premultiplied(const Color& color, bool additive = false);

/// The clip that cuts nothing. `Common` narrows it.
constexpr Rect NoClip{-1e9f, -1e9f, 2e9f, 2e9f};

/// Changes the pixels of a picture. Nearly all pictures use `Plain`, and so share batches.
///   Grey: `amount` takes the colour out
///   Sheen: a band of light, coloured `tint`, has come `amount` of its way from the lower left of
///     `area` to the upper right; unseen at 0 and 1
///   Flash: `amount` towards `tint`, keeping the alpha
ENUM_WITH(inline, DrawEffect, std::uint8_t, Plain, Grey, Sheen, Flash)

/// How a run of triangles is drawn. Runs with equal states join into one batch.
struct DrawState {
  std::shared_ptr<const Texture> texture;  ///< null: plain white
  DrawEffect effect = DrawEffect::Plain;
  float amount = 0;
  Color tint;
  Rect clip = NoClip;  ///< in target pixels; nothing outside is drawn
  Rect area;           ///< where the whole picture lies on the target; only for `Sheen`

  friend bool operator==(const DrawState&, const DrawState&) = default;
};

/// The triangles of one frame in drawing order.
class DrawList {
 public:
  struct Batch {
    DrawState state;
    std::uint32_t first = 0, count = 0;  ///< of indices
  };

  void Clear();
  /// Makes room for `quads` quads in this state. The caller writes the corners of all of them
  /// before the next call: lower left, lower right, upper right, upper left.
  Vertex* AddQuads(const DrawState& state, std::size_t quads);
  /// Makes room for any mesh. The indices count from the mesh's own first corner.
  Vertex* AddMesh(const DrawState& state, std::size_t corners,
                  std::span<const std::uint16_t> indices);

  /// Makes all that is added from now on grey by `amount`, unless it has an effect of its own.
  void SetGrey(float amount) { _grey = amount; }
  float Grey() const { return _grey; }

  std::span<const Vertex> Vertices() const { return {_vertices.data(), _vertexCount}; }
  std::span<const std::uint32_t> Indices() const { return {_indices.data(), _indexCount}; }
  std::span<const Batch> Batches() const { return _batches; }

 private:
  Batch& BatchFor(const DrawState& state);
  Vertex* Grow(std::size_t corners, std::size_t indices);

  // The vectors of corners and indices never shrink: refilling them would cost as much as the
  // corners.
  std::vector<Vertex> _vertices;
  std::vector<std::uint32_t> _indices;
  std::size_t _vertexCount = 0, _indexCount = 0;
  std::vector<Batch> _batches;
  float _grey = 0;
};
