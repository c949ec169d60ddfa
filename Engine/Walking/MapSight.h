#pragma once

#include <vector>

#include "Engine/Math/Rect.h"
#include "Engine/Walking/NavMap.h"

/// The edges of a polygon map, kept by place, so that a line across the whole map is only compared
/// with the edges near it.
class MapSight {
 public:
  explicit MapSight(const PolygonMap& map);

  bool IsClear(Vector2 from, Vector2 to) const;
  bool IsOpen(Vector2 point) const;

  static bool Crosses(const PolygonMap::Polygon& polygon, Vector2 from, Vector2 to);
  static bool Contains(const PolygonMap::Polygon& polygon, Vector2 point);

 private:
  struct Edge {
    Vector2 from, to;
  };
  struct Shape {
    PolygonMap::Polygon points;
    Rect bounds;
  };
  void Add(const PolygonMap::Polygon& polygon);
  void Put(int edge);
  std::size_t Column(float x) const;
  std::size_t Row(float y) const;

  std::vector<Shape> _shapes;  // the outline first
  std::vector<Edge> _edges;
  Rect _area;
  std::size_t _columns = 1, _rows = 1;
  std::vector<std::vector<int>> _cells;  // edges that touch each square unit, row by row
};
