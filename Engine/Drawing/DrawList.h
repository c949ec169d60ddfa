#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "Engine/Math/Color.h"
#include "Engine/Math/Rect.h"

class Texture;

/// One corner of a triangle, in pixels from the target's lower left. Colour is premultiplied; alpha 0 with colour adds
/// light. `edge` and `slope` cut a distance field; `PlainEdge` and `PlainSlope` leave a picture as it is.
struct Vertex {
  float x = 0, y = 0;
  std::uint16_t u = 0, v = 0;  ///< parts of the texture, 0 to 65535, v from its top
  std::uint32_t color = 0;     ///< bytes red, green, blue, alpha
  std::uint16_t edge = 0, slope = 0;
};
static_assert(sizeof(Vertex) == 20);

constexpr std::uint16_t PlainEdge = 0x8000;  ///< 0.5
constexpr std::uint16_t PlainSlope = 256;    ///< 1, in steps of 1/256

std::uint32_t Premultiplied(const Color& color, bool additive = false);

/// What the picture's pixels go through; the plain effect serves nearly everything, and shares batches.
enum class DrawEffect : std::uint8_t {
  Plain,
  Grey,   ///< `amount` takes the colour out
  Sheen,  ///< a band of light `amount` along the picture's diagonal, tinted `tint`
  Flash,  ///< `amount` towards `tint`, keeping the alpha
};

/// How a run of triangles is drawn. Runs with equal states join into one batch.
struct DrawState {
  std::shared_ptr<const Texture> texture;  ///< none: plain white
  DrawEffect effect = DrawEffect::Plain;
  float amount = 0;
  Color tint;
  Rect clip;  ///< in target pixels; nothing outside is drawn. An empty one clips nothing.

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
  /// Room for `quads` quads (corners lower left, lower right, upper right, upper left) in this state; the caller
  /// writes all 4 x `quads` corners before the next call.
  Vertex* AddQuads(const DrawState& state, std::size_t quads);
  /// Any mesh; the indices count from its own first corner.
  Vertex* AddMesh(const DrawState& state, std::size_t corners, std::span<const std::uint16_t> indices);

  std::span<const Vertex> Vertices() const { return _vertices; }
  std::span<const std::uint32_t> Indices() const { return _indices; }
  std::span<const Batch> Batches() const { return _batches; }

 private:
  Batch& BatchFor(const DrawState& state);

  std::vector<Vertex> _vertices;
  std::vector<std::uint32_t> _indices;
  std::vector<Batch> _batches;
};
