#include "Engine/Walking/MapSight.h"

#include <algorithm>
#include <cmath>

namespace {

/// On which side of the line from `a` to `b` a point lies; one on the line counts as on its left.
bool IsLeft(Vector2 a, Vector2 b, Vector2 point) {
  return (b.x - a.x) * (point.y - a.y) - (b.y - a.y) * (point.x - a.x) >= 0;
}

bool Cross(Vector2 a, Vector2 b, Vector2 c, Vector2 d) {
  return IsLeft(a, b, c) != IsLeft(a, b, d) && IsLeft(c, d, a) != IsLeft(c, d, b);
}

Rect BoundsOf(const PolygonMap::Polygon& polygon) {
  auto [left, right] = std::ranges::minmax(polygon, {}, &Vector2::x);
  auto [low, high] = std::ranges::minmax(polygon, {}, &Vector2::y);
  return Rect::Between({left.x, low.y}, {right.x, high.y});
}

Vector2 After(const PolygonMap::Polygon& polygon, std::size_t corner) {
  return polygon[corner + 1 < polygon.size() ? corner + 1 : 0];
}

}  // namespace

MapSight::MapSight(const PolygonMap& map) {
  for (const auto& polygon : map.masterPolygons) Add(polygon);
  for (const auto& polygon : map.obstaclePolygons) Add(polygon);
  if (_shapes.empty()) return;
  Vector2 low = _shapes[0].bounds.Low(), high = _shapes[0].bounds.High();
  for (const Shape& shape : _shapes) {
    low = {std::min(low.x, shape.bounds.x), std::min(low.y, shape.bounds.y)};
    high = {std::max(high.x, shape.bounds.Right()), std::max(high.y, shape.bounds.Top())};
  }
  _area = Rect::Between(low, high);
  _columns = static_cast<std::size_t>(_area.width) + 1;
  _rows = static_cast<std::size_t>(_area.height) + 1;
  _cells.resize(_columns * _rows);
  for (int edge = 0; edge < std::ssize(_edges); ++edge) Put(edge);
}

void MapSight::Add(const PolygonMap::Polygon& polygon) {
  if (polygon.empty()) return;
  _shapes.push_back({polygon, BoundsOf(polygon)});
  for (std::size_t i = 0; i < polygon.size(); ++i)
    _edges.push_back({polygon[i], After(polygon, i)});
}

void MapSight::Put(int edge) {
  auto [from, to] = _edges[static_cast<std::size_t>(edge)];
  for (auto row = Row(std::min(from.y, to.y)); row <= Row(std::max(from.y, to.y)); ++row) {
    for (auto column = Column(std::min(from.x, to.x)); column <= Column(std::max(from.x, to.x));
         ++column)
      _cells[row * _columns + column].push_back(edge);
  }
}

std::size_t MapSight::Column(float x) const {
  return std::min(static_cast<std::size_t>(std::max(x - _area.x, 0.f)), _columns - 1);
}

std::size_t MapSight::Row(float y) const {
  return std::min(static_cast<std::size_t>(std::max(y - _area.y, 0.f)), _rows - 1);
}

bool MapSight::IsClear(Vector2 from, Vector2 to) const {
  if (_cells.empty()) return true;
  if (from.x > to.x) std::swap(from, to);
  float slope = to.x > from.x ? (to.y - from.y) / (to.x - from.x) : 0;
  for (std::size_t column = Column(from.x); column <= Column(to.x); ++column) {
    // The piece of the line above this column, a little longer than it is.
    float left = _area.x + static_cast<float>(column) - 0.01f;
    float start = from.y, end = to.y;
    if (left > from.x) start = from.y + slope * (left - from.x);
    if (left + 1.02f < to.x) end = from.y + slope * (left + 1.02f - from.x);
    if (start > end) std::swap(start, end);
    for (std::size_t row = Row(start); row <= Row(end); ++row) {
      for (int edge : _cells[row * _columns + column]) {
        const Edge& wall = _edges[static_cast<std::size_t>(edge)];
        if (Cross(wall.from, wall.to, from, to)) return false;
      }
    }
  }
  return true;
}

bool MapSight::IsOpen(Vector2 point) const {
  for (std::size_t i = 0; i < _shapes.size(); ++i) {
    const Shape& shape = _shapes[i];
    bool isInside = shape.bounds.Contains(point) && Contains(shape.points, point);
    if (isInside != (i == 0)) return false;
  }
  return true;
}

bool MapSight::Crosses(const PolygonMap::Polygon& polygon, Vector2 from, Vector2 to) {
  for (std::size_t i = 0; i < polygon.size(); ++i) {
    if (Cross(polygon[i], After(polygon, i), from, to)) return true;
  }
  return false;
}

bool MapSight::Contains(const PolygonMap::Polygon& polygon, Vector2 point) {
  bool isInside = false;
  for (std::size_t i = 0; i < polygon.size(); ++i) {
    Vector2 a = polygon[i], b = After(polygon, i);
    if ((a.y > point.y) == (b.y > point.y)) continue;
    if (point.x < a.x + (point.y - a.y) / (b.y - a.y) * (b.x - a.x)) isInside = !isInside;
  }
  return isInside;
}
