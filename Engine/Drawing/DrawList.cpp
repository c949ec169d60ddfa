/*
 * Collects a frame's triangles in shared corner and index arrays and splits them into batches by
 * state. Adding a shape first picks its batch, then grows the arrays, then hands the caller the
 * new corners to fill. That order matters, as a new batch starts at the index count before the
 * growth.
 */
#include "Engine/Drawing/DrawList.h"

#include <algorithm>
#include <cmath>

// Half-opaque (1, 0.5, 0) becomes bytes 128, 64, 0 and alpha 128; additive, the same colour gets
// alpha 0.
std::uint32_t Premultiplied(const Color& color, bool additive) {
  float alpha = std::clamp(color.a, 0.f, 1.f);
  auto part = [&](float value) {
    return static_cast<std::uint32_t>(std::clamp(value, 0.f, 1.f) * alpha * 255 + 0.5f);
  };
  auto opacity = additive ? 0 : static_cast<std::uint32_t>(alpha * 255 + 0.5f);
  return part(color.r) | part(color.g) << 8 | part(color.b) << 16 | opacity << 24;
}

namespace {

// A plain state ignores amount, tint and area, so differences there don't split a batch.
bool LooksSame(const DrawState& a, const DrawState& b) {
  return a.texture == b.texture && a.clip == b.clip && a.effect == b.effect &&
         (a.effect == DrawEffect::Plain ||
          (a.amount == b.amount && a.tint == b.tint && a.area == b.area));
}

}  // namespace

void DrawList::Clear() {
  _vertexCount = _indexCount = 0;
  _batches.clear();
  _grey = 0;
}

DrawList::Batch& DrawList::BatchFor(const DrawState& state) {
  if (_grey > 0 && state.effect == DrawEffect::Plain) {
    DrawState grey = state;
    grey.effect = DrawEffect::Grey;
    grey.amount = _grey;
    // Ends after one step, as the effect is no longer plain.
    return BatchFor(grey);
  }
  if (_batches.empty() || !LooksSame(_batches.back().state, state)) {
    _batches.push_back({state, static_cast<std::uint32_t>(_indexCount), 0});
  }
  return _batches.back();
}

// Growing may move the corners, so a pointer from an earlier call must not be used after the next
// one.
Vertex* DrawList::Grow(std::size_t corners, std::size_t indices) {
  _vertexCount += corners;
  _indexCount += indices;
  if (_vertexCount > _vertices.size())
    _vertices.resize(std::max<std::size_t>(4096, _vertexCount * 2));
  if (_indexCount > _indices.size()) _indices.resize(std::max<std::size_t>(6144, _indexCount * 2));
  return &_vertices[_vertexCount - corners];
}

Vertex* DrawList::AddQuads(const DrawState& state, std::size_t quads) {
  BatchFor(state).count += static_cast<std::uint32_t>(quads * 6);
  auto corner = static_cast<std::uint32_t>(_vertexCount);
  Vertex* room = Grow(quads * 4, quads * 6);
  std::uint32_t* index = _indices.data() + _indexCount - quads * 6;
  for (; quads > 0; --quads, corner += 4) {
    // A second quad has corners 4 to 7 and indices 4, 5, 6, 4, 6, 7.
    for (std::uint32_t step : {0, 1, 2, 0, 2, 3}) *index++ = corner + step;
  }
  return room;
}

Vertex* DrawList::AddMesh(const DrawState& state, std::size_t corners,
                          std::span<const std::uint16_t> indices) {
  BatchFor(state).count += static_cast<std::uint32_t>(indices.size());
  auto first = static_cast<std::uint32_t>(_vertexCount);
  Vertex* room = Grow(corners, indices.size());
  std::uint32_t* index = _indices.data() + _indexCount - indices.size();
  for (std::uint16_t corner : indices) *index++ = first + corner;
  return room;
}
