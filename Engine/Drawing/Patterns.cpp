/*
 * Fills an area or a band with a repeated picture. Cut works out triangles in the object's own
 * points, with one Piece for each picture of the pattern, and Draw keeps them until FieldsChanged
 * clears them, so a moving object needs no new cutting. An area is split into triangles, which are
 * then cut along a grid of cells. A band is followed along its line and cut wherever a picture
 * ends.
 */
#include "Engine/Drawing/Patterns.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>

#include "Engine/Data/Register.h"

REGISTER(PatternRenderer)
REGISTER(PatternArea)
REGISTER(PatternBand)

namespace {

using Corner = Painter::Corner;

/// A corner of an area before it has a picture.
struct Point {
  Vector2 at;
  float alpha = 1;
};
using Shape = std::vector<Point>;

// Twice the area of the triangle, above 0 if c lies to the left of the way from a to b.
float LeftTurn(Vector2 a, Vector2 b, Vector2 c) {
  return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
}

std::vector<Vector2> CounterClockwise(std::vector<Vector2> points) {
  float area = 0;
  for (std::size_t i = 0; i < points.size(); ++i)
    area += LeftTurn({}, points[i], points[(i + 1) % points.size()]);
  // A negative sum means clockwise. IsEar looks for left turns, and the soft edge needs Sides to
  // point outwards, so both rely on this order.
  if (area < 0) std::ranges::reverse(points);
  return points;
}

bool IsEar(const std::vector<Vector2>& outline, std::size_t i) {
  std::size_t count = outline.size();
  Vector2 a = outline[(i + count - 1) % count], b = outline[i], c = outline[(i + 1) % count];
  if (LeftTurn(a, b, c) <= 0) return false;
  return std::ranges::none_of(outline, [&](Vector2 p) {
    // The three corners themselves are passed over, as they would count as inside.
    return p != a && p != b && p != c && LeftTurn(a, b, p) >= 0 && LeftTurn(b, c, p) >= 0 &&
           LeftTurn(c, a, p) >= 0;
  });
}

/// The triangles of any outline that does not cross itself.
std::vector<Shape> Triangles(std::vector<Vector2> outline) {
  std::vector<Shape> triangles;
  while (outline.size() > 2) {
    // If no ear is found, the last corner is taken, so each round removes one and the loop ends.
    // Five points give three triangles.
    std::size_t ear = 0, count = outline.size();
    while (ear < count - 1 && !IsEar(outline, ear)) ++ear;
    triangles.push_back(
        {{outline[(ear + count - 1) % count]}, {outline[ear]}, {outline[(ear + 1) % count]}});
    outline.erase(outline.begin() + static_cast<std::ptrdiff_t>(ear));
  }
  return triangles;
}

/// The direction to the right of a line at each of its points. On a bend it is longer, so that the
/// distance stays the same.
std::vector<Vector2> Sides(const std::vector<Vector2>& line, bool isClosed) {
  auto count = static_cast<std::ptrdiff_t>(line.size());
  std::vector<Vector2> sides;
  for (std::ptrdiff_t i = 0; i < count; ++i) {
    auto way = [&](std::ptrdiff_t from) {
      // The ends of an open line have one segment each and use it twice. This needs at least two
      // points, which Draw checks.
      if (!isClosed) from = std::clamp<std::ptrdiff_t>(from, 0, count - 2);
      from = (from + count) % count;
      return Vector3(line[(from + 1) % count] - line[from]).Normalized().Flat();
    };
    Vector2 before = way(i - 1), after = way(i), both = before + after;
    // A bend from (1, 0) to (0, 1) gives (1, 1), which is 1.41 long. The 0.3 limits sharp bends to
    // about 2.6.
    both = both / std::max(Dot(both, after), 0.3f);
    sides.push_back({both.y, -both.x});
  }
  return sides;
}

/// The part of a shape that lies before a line across one axis.
Shape Before(const Shape& shape, float Vector2::* axis, float line, float sign) {
  Shape kept;
  for (std::size_t i = 0; i < shape.size(); ++i) {
    const Point &a = shape[i], &b = shape[(i + 1) % shape.size()];
    // A sign of 1 keeps what lies below the line, -1 what lies above.
    float here = (line - a.at.*axis) * sign, there = (line - b.at.*axis) * sign;
    if (here >= 0) kept.push_back(a);
    if ((here < 0) == (there < 0)) continue;
    float share = here / (here - there);
    // The alpha is shared out like the point, so a soft edge goes on evenly in the next cell.
    kept.push_back({Lerp(a.at, b.at, share), Lerp(a.alpha, b.alpha, share)});
  }
  return kept;
}

Shape Within(const Shape& shape, const Rect& area) {
  Shape part = Before(shape, &Vector2::x, area.x, -1);
  part = Before(part, &Vector2::x, area.Right(), 1);
  part = Before(part, &Vector2::y, area.y, -1);
  return Before(part, &Vector2::y, area.Top(), 1);
}

Rect BoundsOf(const Shape& shape) {
  Vector2 low = shape[0].at, high = low;
  for (const Point& p : shape) {
    low = {std::min(low.x, p.at.x), std::min(low.y, p.at.y)};
    high = {std::max(high.x, p.at.x), std::max(high.y, p.at.y)};
  }
  return Rect::Between(low, high);
}

/// A point of a band's line, with the direction to its right.
struct Station {
  Vector2 at, side;
  float way = 0;  // distance from the start, in pictures
};

}  // namespace

void PatternRenderer::FieldsChanged() {
  Renderer::FieldsChanged();
  _material.Find();
  _pieces.clear();
}

void PatternRenderer::Draw(Painter& painter) {
  static const Sprite plain;
  const Sprite* sprite = _sprite ? _sprite.Get().get() : &plain;
  // Cut divides by the size and needs a line of two points.
  if (!sprite || _points.size() < 2 || _size.x <= 0 || _size.y <= 0) return;
  if (_pieces.empty()) _pieces = Cut(*sprite);
  const Affine& place = Object()->World();
  Color color = _material.Get() ? _color * _material.Get()->upper : _color;
  for (const Piece& piece : _pieces) {
    if (painter.Shows(place, piece.bounds))
      painter.DrawMesh(*sprite, place, piece.corners, piece.indices, color, _material.Get());
  }
}

void PatternRenderer::Piece::Add(std::span<const Corner> shape) {
  // A piece can be added to several times, so a new fan counts from the corners already there.
  auto first = static_cast<std::uint16_t>(corners.size());
  for (std::uint16_t i = 2; i < shape.size(); ++i) {
    indices.insert(indices.end(), {first, static_cast<std::uint16_t>(first + i - 1),
                                   static_cast<std::uint16_t>(first + i)});
  }
  for (const Corner& corner : shape) {
    Vector2 at = corner.place.Flat(), low = bounds.Low(), high = bounds.High();
    // The first corner begins the box, so that the default one is not counted in.
    if (corners.empty()) low = high = at;
    bounds = Rect::Between({std::min(low.x, at.x), std::min(low.y, at.y)},
                           {std::max(high.x, at.x), std::max(high.y, at.y)});
    corners.push_back(corner);
  }
}

std::vector<PatternRenderer::Piece> PatternArea::Cut(const Sprite& sprite) const {
  std::vector<Vector2> outline = CounterClockwise(_points);
  std::vector<Shape> shapes = Triangles(outline);
  if (_softness > 0) {
    // The right side is the outer one here. Each edge gets a strip that fades to alpha 0, and
    // neighbouring strips share their outer point, which leaves no gap at the corners.
    std::vector<Vector2> sides = Sides(outline, true);
    for (std::size_t i = 0; i < outline.size(); ++i) {
      std::size_t next = (i + 1) % outline.size();
      shapes.push_back({{outline[i]},
                        {outline[i] + sides[i] * _softness, 0},
                        {outline[next] + sides[next] * _softness, 0},
                        {outline[next]}});
    }
  }

  // Each picture of the pattern takes what falls onto its visible part.
  std::map<std::pair<int, int>, Piece> pieces;
  for (const Shape& shape : shapes) {
    Rect bounds = BoundsOf(shape);
    // The grid begins at the object's own origin, not at the outline. Bounds from 2.5 to 6 and a
    // size of 2 give the cells 1 and 2.
    for (float x = std::floor(bounds.x / _size.x); x * _size.x < bounds.Right(); ++x) {
      for (float y = std::floor(bounds.y / _size.y); y * _size.y < bounds.Top(); ++y) {
        const Rect& seen = sprite.trimmed;
        Rect cell{(x + seen.x) * _size.x, (y + seen.y) * _size.y, seen.width * _size.x,
                  seen.height * _size.y};
        std::vector<Corner> corners;
        for (const Point& p : Within(shape, cell)) {
          corners.push_back({p.at,
                             {(p.at.x - cell.x) / cell.width, (p.at.y - cell.y) / cell.height},
                             {1, 1, 1, p.alpha}});
        }
        // Several shapes can reach into one cell and then share its piece. Fewer than three
        // corners cover nothing.
        if (corners.size() > 2) pieces[{static_cast<int>(x), static_cast<int>(y)}].Add(corners);
      }
    }
  }
  std::vector<Piece> found;
  for (auto& [cell, piece] : pieces) found.push_back(std::move(piece));
  return found;
}

std::vector<PatternRenderer::Piece> PatternBand::Cut(const Sprite& sprite) const {
  std::vector<Vector2> line = _points, sides = Sides(line, _isClosed);
  // Has to follow Sides, which closes the line by itself and would see a segment of no length in
  // the repeated point.
  if (_isClosed) line.push_back(line.front()), sides.push_back(sides.front());
  std::vector<Station> stations{{line[0], sides[0]}};
  for (std::size_t i = 1; i < line.size(); ++i)
    stations.push_back(
        {line[i], sides[i], stations.back().way + Distance(line[i - 1], line[i]) / _size.x});
  // Around an area only whole pictures meet without a seam.
  if (float around = stations.back().way; _isClosed && around > 0) {
    // A way of 4.4 pictures around becomes 4, which makes each a tenth longer. At least one is
    // kept.
    for (Station& station : stations) station.way *= std::max(1.f, std::round(around)) / around;
  }

  float length = stations.back().way;
  auto alpha = [&](float way) {
    if (_isClosed || _fading <= 0) return 1.f;
    // With pictures 20 long and a fading of 10, the alpha at a way of 0.25 is 0.5.
    return std::min(1.f, std::min(way, length - way) * _size.x / _fading);
  };
  float low = sprite.trimmed.y, high = sprite.trimmed.Top();  // the visible part across the band
  auto corner = [&](const Station& station, float across, float picture) {
    // The picture's lower edge, at 0 across, lies to the right of the way.
    return Corner{station.at + station.side * ((0.5f - across) * _size.y),
                  {station.way - picture, (across - low) / (high - low)},
                  {1, 1, 1, alpha(station.way)}};
  };
  std::vector<Piece> pieces;
  for (std::size_t i = 1; i < stations.size(); ++i) {
    const Station &from = stations[i - 1], &to = stations[i];
    for (float start = from.way; start < to.way;) {
      // A segment from 0.5 to 2.2 is cut into 0.5 to 1, 1 to 2 and 2 to 2.2. The small addition
      // lets a start just below a whole number, such as 2.99999, count as the next picture.
      float picture = std::floor(start + 1e-4f), end = std::min(to.way, picture + 1);
      auto at = [&](float way) {
        float share = (way - from.way) / (to.way - from.way);
        return Station{Lerp(from.at, to.at, share), Lerp(from.side, to.side, share), way};
      };
      Station a = at(start), b = at(end);
      // A picture that goes around a bend gets its parts from both segments in one piece.
      if (pieces.size() <= static_cast<std::size_t>(picture)) pieces.emplace_back();
      pieces.back().Add(std::array{corner(a, low, picture), corner(b, low, picture),
                                   corner(b, high, picture), corner(a, high, picture)});
      start = end;
    }
  }
  return pieces;
}
