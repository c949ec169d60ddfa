/*
 * Turns pictures, bars, sectors, strips and free meshes into vertices in the target's pixels and
 * appends them to a draw list, in colours that already hold the tint. An unsliced picture with a
 * plain material goes in directly as one quad. Other pictures, parts and sectors are first cut
 * into convex polygons in the points of their area, and a ShapeWriter then converts and colours
 * each corner. Strips and meshes bring their own triangles and skip the cutting. The tint and clip
 * are read at each call, so they have to be set before it.
 */
#include "Engine/Drawing/Painter.h"

#include <algorithm>
#include <cassert>
#include <cmath>
#include <initializer_list>
#include <numbers>

#include "Engine/Drawing/DrawDevice.h"

namespace {

/// Converts flat points to pixels.
struct FlatPlace {
  // The place's axes and origin with the conversion to pixels already applied. Depth is dropped at
  // the end, so only points with z 0 in the place can be converted.
  Vector2 x, y, origin;

  FlatPlace(const Affine& toPixels, const Affine& place)
      : x(Turned(toPixels, place.x)),
        y(Turned(toPixels, place.y)),
        origin(Turned(toPixels, place.origin) + toPixels.origin.Flat()) {}
  Vector2 Point(float px, float py) const {
    return {x.x * px + y.x * py + origin.x, x.y * px + y.y * py + origin.y};
  }
  Vector2 Point(Vector2 p) const { return Point(p.x, p.y); }
  Rect Bounds(const Rect& area) const {
    Vector2 a = Point(area.Low()), b = Point(area.High());
    Vector2 c = Point(area.Right(), area.y), d = Point(area.x, area.Top());
    return Rect::Between({std::min({a.x, b.x, c.x, d.x}), std::min({a.y, b.y, c.y, d.y})},
                         {std::max({a.x, b.x, c.x, d.x}), std::max({a.y, b.y, c.y, d.y})});
  }

 private:
  static Vector2 Turned(const Affine& by, const Vector3& v) {
    return {by.x.x * v.x + by.y.x * v.y + by.z.x * v.z, by.x.y * v.x + by.y.y * v.y + by.z.y * v.z};
  }
};

// Maps 0 to 1 onto all 16 bits, rounded: 0.5 becomes 32768. A share outside 0 to 1 does not fit
// the type.
std::uint16_t ToTexel(float part) { return static_cast<std::uint16_t>(part * 65535 + 0.5f); }

/// A short list that needs no memory of its own.
template <class T, std::size_t Most>
class Few {
 public:
  Few() = default;
  Few(std::initializer_list<T> items) {
    for (const T& item : items) Add(item);
  }
  // The room is fixed, so `Most` has to cover the worst case. A cut adds at most one corner to a
  // convex polygon, which takes a quad from 4 to 6 in two cuts.
  void Add(const T& item) {
    assert(_count < Most);
    _items[_count++] = item;
  }
  std::size_t Count() const { return _count; }
  const T& operator[](std::size_t i) const { return _items[i]; }
  const T* begin() const { return _items; }
  const T* end() const { return _items + _count; }

 private:
  T _items[Most];
  std::size_t _count = 0;
};

/// A corner of a picture: its point in the drawn area and in the texture.
struct PicturePoint {
  Vector2 at, texel;
};
using Polygon = Few<PicturePoint, 6>;  // a quad, cut twice

PicturePoint Between(const PicturePoint& a, const PicturePoint& b, float share) {
  return {Lerp(a.at, b.at, share), Lerp(a.texel, b.texel, share)};
}

/// One stretch of a picture along one axis: where it lies, and its texels.
struct Stretch {
  float from, to, texelFrom, texelTo;
};

struct Axis {
  float start, length;        // of the area
  float low, high;            // the ends of the area, which keep their size
  float lowShare, highShare;  // the same ends, as shares of the whole picture
  float trimFrom, trimTo;     // which part of the picture is there
  float texelFrom, texelTo;   // where that part lies in the texture
  float partFrom, partTo;     // which part of the area is wanted
  float middle = 0;           // a middle shorter than this is cut, not squeezed

  /// The up to three stretches of a picture; one if nothing keeps its size.
  Few<Stretch, 3> Cut() const {
    Few<Stretch, 3> cut;
    // The lines lie in the area, the shares in the picture, and equal places in both lists belong
    // together. With a length of 100, ends of 20 and shares of 0.25, they are 0, 20, 80, 100 and
    // 0, 0.25, 0.75, 1.
    const float lines[] = {start, start + low, start + length - high, start + length};
    const float shares[] = {0, lowShare, 1 - highShare, 1};
    for (int i = 0; i < 3; ++i) {
      float size = lines[i + 1] - lines[i], share = shares[i + 1] - shares[i], first = shares[i];
      // If nothing keeps its size, the outer two stretches drop out here. What goes on has no zero
      // to divide by.
      if (size <= 0 || share <= 0) continue;
      // Takes a centred part of the picture's middle. For a size of 30, a middle of 60 and a share
      // of 0.5 that begins at 0.25, half is left: 0.375 to 0.625.
      if (i == 1 && size < middle) {
        first += share * (1 - size / middle) / 2;
        share *= size / middle;
      }
      // In shares of this stretch, the later of two beginnings: that of the trimmed picture and
      // that of the wanted part. With a trim from 0.1 and a stretch over the first 0.25 of the
      // picture, the trim begins at 0.4.
      float from =
          std::max((trimFrom - first) / share, (start + partFrom * length - lines[i]) / size);
      float to = std::min((trimTo - first) / share, (start + partTo * length - lines[i]) / size);
      from = std::max(from, 0.f), to = std::min(to, 1.f);
      if (from >= to) continue;
      auto texel = [&](float at) {
        return Lerp(texelFrom, texelTo, (first + at * share - trimFrom) / (trimTo - trimFrom));
      };
      cut.Add({lines[i] + from * size, lines[i] + to * size, texel(from), texel(to)});
    }
    return cut;
  }
};

/// The visible pieces of a picture over an area, each with four corners from the lower left on.
Few<Polygon, 9> Cut(const Sprite& sprite, const Rect& area, const Rect& part) {
  const Insets& slice = sprite.slice;
  // In a low area, the corners shrink in both directions. In a narrow one, only their width
  // shrinks, so that a bar can begin.
  float scale = std::min(1.f, area.height / std::max(slice.bottom + slice.top, 1e-6f));
  // With slices of 10 on all four sides, an area 10 high and wide enough gives 0.5 in both
  // directions. One that is 5 wide and 40 high gives 0.25 across and 1 upwards.
  float across = std::min(scale, area.width / std::max(slice.left + slice.right, 1e-6f));
  const Rect &trimmed = sprite.trimmed, &texels = sprite.texels;
  Axis x{area.x,
         area.width,
         slice.left * across,
         slice.right * across,
         slice.left / sprite.size.x,
         slice.right / sprite.size.x,
         trimmed.x,
         trimmed.Right(),
         texels.x,
         texels.Right(),
         part.x,
         part.Right()};
  // A squeezed middle would blur. Sliced pictures shade downwards only, so a part of the middle
  // will do.
  if (sprite.IsSliced()) x.middle = (sprite.size.x - slice.left - slice.right) * scale;
  // The texels are swapped, because they count downwards in the texture while y goes up in the
  // area.
  Axis y{area.y,
         area.height,
         slice.bottom * scale,
         slice.top * scale,
         slice.bottom / sprite.size.y,
         slice.top / sprite.size.y,
         trimmed.y,
         trimmed.Top(),
         texels.Top(),
         texels.y,
         part.y,
         part.Top()};
  Few<Polygon, 9> pieces;
  for (const Stretch& row : y.Cut()) {
    for (const Stretch& column : x.Cut()) {
      pieces.Add({{{column.from, row.from}, {column.texelFrom, row.texelFrom}},
                  {{column.to, row.from}, {column.texelTo, row.texelFrom}},
                  {{column.to, row.to}, {column.texelTo, row.texelTo}},
                  {{column.from, row.to}, {column.texelFrom, row.texelTo}}});
    }
  }
  return pieces;
}

/// The part of a polygon that lies to the left of a line.
Polygon LeftOf(Vector2 start, Vector2 direction, const Polygon& polygon) {
  Polygon left;
  auto side = [&](const PicturePoint& point) {
    Vector2 way = point.at - start;
    return direction.x * way.y - direction.y * way.x;
  };
  for (std::size_t i = 0; i < polygon.Count(); ++i) {
    const PicturePoint &point = polygon[i], &next = polygon[(i + 1) % polygon.Count()];
    float here = side(point), there = side(next);
    if (here >= 0) left.Add(point);
    // One distance is negative and the other is not, so the divisor cannot be zero. From 1 to -3,
    // the crossing lies at a share of 0.25.
    if ((here < 0) != (there < 0)) left.Add(Between(point, next, here / (here - there)));
  }
  return left;
}

/// Writes convex shapes in the colours that a material gives them.
class ShapeWriter {
 public:
  // Keeps references to the state, place and area, so these have to outlive the writer. Without a
  // gradient, one colour is packed here for all corners.
  ShapeWriter(DrawList& list, const DrawState& state, const FlatPlace& place, const Rect& area,
              const Color& color, const Material* material)
      : _list(list), _state(state), _place(place), _area(area), _color(color), _material(material) {
    _additive = material && material->additive;
    _hasGradient = material && material->upper != material->lower;
    if (material && !_hasGradient) _color = _color * material->upper;
    _packed = Premultiplied(_color, _additive);
  }

  void Write(const Polygon& shape) {
    if (shape.Count() < 3) return;
    _indices.clear();
    // A fan around corner 0, which fits convex shapes only: four corners give 0 1 2 and 0 2 3.
    for (std::uint16_t i = 2; i < shape.Count(); ++i)
      _indices.insert(_indices.end(), {0, static_cast<std::uint16_t>(i - 1), i});
    Vertex* corner = _list.AddMesh(_state, shape.Count(), _indices);
    for (const PicturePoint& point : shape) {
      Vector2 at = _place.Point(point.at);
      *corner++ = {at.x, at.y, ToTexel(point.texel.x), ToTexel(point.texel.y), ColorAt(point.at.y)};
    }
  }

 private:
  // A corner's colour follows from its height in the area, 0 at the lower edge and 1 at the upper.
  // The area is the one first given, not a moved copy, so a gradient stays in place while an
  // offset moves the picture.
  std::uint32_t ColorAt(float y) const {
    if (!_hasGradient) return _packed;
    float height = (y - _area.y) / _area.height;
    return Premultiplied(_color * Lerp(_material->lower, _material->upper, height), _additive);
  }

  DrawList& _list;
  const DrawState& _state;
  const FlatPlace& _place;
  const Rect& _area;
  Color _color;
  const Material* _material;
  bool _additive, _hasGradient;
  std::uint32_t _packed;
  std::vector<std::uint16_t> _indices;
};

}  // namespace

// The clip can only shrink here. To widen it again, the caller has to keep the old one and hand it
// to SetClip.
void Painter::NarrowClip(const Affine& place, const Rect& area) {
  _clip = _clip.Common(FlatPlace(_toPixels, place).Bounds(area));
}

DrawState Painter::StateFor(const Sprite& sprite, const Affine& place, const Rect& area,
                            const Material* material) const {
  DrawState state{.texture = sprite.texture, .clip = _clip};
  if (!material) return state;
  state.effect = material->effect;
  state.amount = material->amount;
  state.tint = material->tint;
  // Covers the whole area, even if only a part or a sector of it is drawn.
  if (state.effect == DrawEffect::Sheen) state.area = FlatPlace(_toPixels, place).Bounds(area);
  return state;
}

void Painter::Draw(const Sprite& sprite, const Affine& place, const Rect& area, const Color& color,
                   const Material* material) {
  if (sprite.IsSliced() || (material && !material->IsPlain()))
    return DrawPart(sprite, place, area, {0, 0, 1, 1}, color, material);

  // Kept between calls and never given an effect; only its texture and clip change.
  if (_plain.texture != sprite.texture) _plain.texture = sprite.texture;
  _plain.clip = _clip;
  Vertex* corner = _list.AddQuads(_plain, 1);
  FlatPlace flat(_toPixels, place);
  const Rect &trimmed = sprite.trimmed, &texels = sprite.texels;
  // The quad covers only the trimmed picture. With an area that begins at 10 and is 100 wide, and
  // a trim from 0.2, it begins at 30.
  Vector2 right = flat.x * (trimmed.width * area.width);
  Vector2 up = flat.y * (trimmed.height * area.height);
  Vector2 at = flat.Point(area.x + trimmed.x * area.width, area.y + trimmed.y * area.height);
  std::uint16_t u0 = ToTexel(texels.x), u1 = ToTexel(texels.Right());
  std::uint16_t v0 = ToTexel(texels.Top()), v1 = ToTexel(texels.y);
  std::uint32_t packed = material
                             ? Premultiplied(color * _tint * material->upper, material->additive)
                             : Premultiplied(color * _tint);
  corner[0] = {at.x, at.y, u0, v0, packed};
  corner[1] = {at.x + right.x, at.y + right.y, u1, v0, packed};
  corner[2] = {at.x + right.x + up.x, at.y + right.y + up.y, u1, v1, packed};
  corner[3] = {at.x + up.x, at.y + up.y, u0, v1, packed};
}

void Painter::DrawPart(const Sprite& sprite, const Affine& place, const Rect& area,
                       const Rect& part, const Color& color, const Material* material) {
  DrawState state = StateFor(sprite, place, area, material);
  FlatPlace flat(_toPixels, place);
  ShapeWriter writer(_list, state, flat, area, color * _tint, material);
  if (!material || material->offset == Vector2()) {
    for (const Polygon& piece : Cut(sprite, area, part)) writer.Write(piece);
    return;
  }
  Vector2 offset = material->offset;
  // Brings any offset into the range from 0 to 1, also a negative one: -0.25 becomes 0.75.
  offset -= {std::floor(offset.x), std::floor(offset.y)};
  // Copies one area apart fill what the offset uncovers. With an offset of 0.25 to the left, one
  // begins at -0.25 and the next at 0.75.
  for (Vector2 way : {Vector2{0, 0}, Vector2{1, 0}, Vector2{0, 1}, Vector2{1, 1}}) {
    way = way - offset;
    Rect moved{area.x + way.x * area.width, area.y + way.y * area.height, area.width, area.height};
    // First in shares of the area, then in those of the copy. The copy at -0.25 is seen over 0 to
    // 0.75 of the area, which is 0.25 to 1 of itself. A copy outside the wanted part has no size
    // and is skipped.
    Rect seen = part.Common({way.x, way.y, 1, 1});
    if (seen.width <= 0 || seen.height <= 0) continue;
    seen.x -= way.x, seen.y -= way.y;
    for (const Polygon& piece : Cut(sprite, moved, seen)) writer.Write(piece);
  }
}

void Painter::DrawSector(const Sprite& sprite, const Affine& place, const Rect& area, float from,
                         float to, const Color& color, const Material* material) {
  DrawState state = StateFor(sprite, place, area, material);
  FlatPlace flat(_toPixels, place);
  ShapeWriter writer(_list, state, flat, area, color * _tint, material);
  auto direction = [](float degrees) {
    float angle = degrees * std::numbers::pi_v<float> / 180;
    return Vector2{std::cos(angle), std::sin(angle)};
  };
  Few<Polygon, 9> pieces = Cut(sprite, area, {0, 0, 1, 1});
  // More than a full turn would draw over itself. If `to` is not above `from`, nothing is drawn.
  to = std::min(to, from + 360);
  for (; from < to; from += 180) {  // half a turn is the widest sector that two lines can cut out
    Vector2 first = direction(from), last = direction(std::min(to, from + 180));
    for (const Polygon& piece : pieces) {
      // Keeps what is left of the first direction and right of the last, hence the minus. A sector
      // from 0 to 270 takes two rounds: 0 to 180 and 180 to 270.
      writer.Write(LeftOf(area.Center(), -last, LeftOf(area.Center(), first, piece)));
    }
  }
}

void Painter::DrawStrip(const Sprite& sprite, const std::vector<Corner>& corners,
                        const Material* material) {
  if (corners.size() < 4) return;
  std::vector<std::uint16_t> indices;
  // Two pairs make a quad, and the second pair also begins the next one. Six corners give two
  // quads; a last corner without a partner is left out.
  for (std::size_t i = 0; i + 3 < corners.size(); i += 2) {
    for (std::size_t step : {0, 1, 3, 0, 3, 2})
      indices.push_back(static_cast<std::uint16_t>(i + step));
  }
  DrawMesh(sprite, {}, corners, indices, {}, material);
}

void Painter::DrawMesh(const Sprite& sprite, const Affine& place, std::span<const Corner> corners,
                       std::span<const std::uint16_t> indices, const Color& color,
                       const Material* material) {
  DrawState state = StateFor(sprite, {}, {}, material);
  Vertex* vertex = _list.AddMesh(state, corners.size(), indices);
  Affine way = _toPixels * place;
  Color tint = color * _tint;
  const Rect& texels = sprite.texels;
  for (const Corner& corner : corners) {
    // The picture's y goes up and the texture's down, so y 0 takes the texels' Top. `upper` and
    // `lower` are not read here; PatternRenderer::Draw puts `upper` into the colour itself.
    Vector3 at = way.Point(corner.place);
    *vertex++ = {at.x, at.y, ToTexel(texels.x + corner.picture.x * texels.width),
                 ToTexel(texels.Top() - corner.picture.y * texels.height),
                 Premultiplied(corner.color * tint, material && material->additive)};
  }
}

// Compares upright boxes, so a turned rectangle that just misses may still count as seen. Without
// a device, only the clip decides.
bool Painter::Shows(const Affine& place, const Rect& area) const {
  const DrawDevice* device = DrawDevice::Current();
  Rect bounds = FlatPlace(_toPixels, place).Bounds(area);
  return bounds.Overlaps(_clip) && (!device || bounds.Overlaps(Rect::Between({}, device->Size())));
}
