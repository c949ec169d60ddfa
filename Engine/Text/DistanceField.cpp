#include "Engine/Text/DistanceField.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace {

struct Segment {
  Vector2 from, to;
};

std::vector<Segment> SegmentsOf(const std::vector<Contour>& contours) {
  std::vector<Segment> segments;
  for (const Contour& contour : contours) {
    for (std::size_t i = 0; i < contour.size(); ++i) {
      Segment segment{contour[i], contour[(i + 1) % contour.size()]};
      if (segment.from != segment.to) segments.push_back(segment);
    }
  }
  return segments;
}

/// Where lines cross one height, from left to right, and whether upwards (1) or downwards (-1).
class Crossings {
 public:
  void Find(const std::vector<Segment>& segments, float y) {
    _crossings.clear();
    for (const Segment& s : segments) {
      if ((s.from.y <= y) == (s.to.y <= y)) continue;
      float x = s.from.x + (y - s.from.y) / (s.to.y - s.from.y) * (s.to.x - s.from.x);
      _crossings.push_back({x, s.to.y > s.from.y ? 1 : -1});
    }
    std::sort(_crossings.begin(), _crossings.end());
  }
  /// Calls `span(left, right)` for each stretch of ink. Returns whether parts of the ink overlap.
  template <class Span>
  bool ForInk(Span span) const {
    int turns = 0;
    bool doubled = false;
    float left = 0;
    for (auto [x, turn] : _crossings) {
      if (turns == 0) left = x;
      turns += turn;
      doubled |= std::abs(turns) > 1;
      if (turns == 0) span(left, x);
    }
    return doubled;
  }

 private:
  std::vector<std::pair<float, int>> _crossings;
};

bool IsInk(const std::vector<Segment>& segments, Vector2 point) {
  int turns = 0;
  for (const Segment& s : segments) {
    if ((s.from.y <= point.y) == (s.to.y <= point.y)) continue;
    float x = s.from.x + (point.y - s.from.y) / (s.to.y - s.from.y) * (s.to.x - s.from.x);
    if (x > point.x) turns += s.to.y > s.from.y ? 1 : -1;
  }
  return turns != 0;
}

/// Where parts of a letter overlap, their lines run through ink and are no edges.
std::vector<Segment> WithoutInnerLines(const std::vector<Segment>& segments) {
  std::vector<Segment> edges;
  for (const Segment& s : segments) {
    Vector2 way = s.to - s.from;
    float length = way.Length();
    Vector2 aside = Vector2{-way.y, way.x} * (0.02f / length);
    int pieces = static_cast<int>(std::ceil(length));
    for (int i = 0; i < pieces; ++i) {
      auto count = static_cast<float>(pieces);
      Segment piece{Lerp(s.from, s.to, static_cast<float>(i) / count),
                    Lerp(s.from, s.to, static_cast<float>(i + 1) / count)};
      Vector2 middle = (piece.from + piece.to) / 2;
      if (!IsInk(segments, middle + aside) || !IsInk(segments, middle - aside)) {
        edges.push_back(piece);
      }
    }
  }
  return edges;
}

/// An outline nearly as wide as the hole of an "o" would leave a speck in its middle. Such a hole
/// counts as shallower than it is, so it closes at once. `Deepest` and `Flat` are shares of
/// `reach`.
void FlattenSmallHoles(std::vector<float>& squares, const std::vector<bool>& ink, int width,
                       float reach) {
  constexpr float Deepest = 0.6f, Flat = 0.36f;
  int size = static_cast<int>(squares.size());
  std::vector<bool> seen = ink;
  std::vector<int> gap;
  for (int start = 0; start < size; ++start) {
    if (seen[start]) continue;
    gap.assign(1, start);
    seen[start] = true;
    float depth = 0;
    for (std::size_t i = 0; i < gap.size(); ++i) {
      depth = std::max(depth, squares[gap[i]]);
      for (int next : {gap[i] - width, gap[i] - 1, gap[i] + 1, gap[i] + width}) {
        if (next < 0 || next >= size || seen[next]) continue;
        seen[next] = true;
        gap.push_back(next);
      }
    }
    // The room around the letter has the full depth. It is no hole.
    if (depth > reach * reach * Deepest * Deepest) continue;
    for (int i : gap) squares[i] = std::min(squares[i], reach * reach * Flat * Flat);
  }
}

/// A field that is being made. Until its pixels are written it keeps squares of distances.
class Drawing {
 public:
  Drawing(const std::vector<Segment>& segments, int spread) : _reach(static_cast<float>(spread)) {
    Vector2 low = segments[0].from, high = low;
    for (const Segment& s : segments) {
      low = {std::min(low.x, s.from.x), std::min(low.y, s.from.y)};
      high = {std::max(high.x, s.from.x), std::max(high.y, s.from.y)};
    }
    _field.left = static_cast<int>(std::floor(low.x)) - spread;
    _field.bottom = static_cast<int>(std::floor(low.y)) - spread;
    _field.width = static_cast<int>(std::ceil(high.x)) + spread - _field.left;
    _field.height = static_cast<int>(std::ceil(high.y)) + spread - _field.bottom;
    _squares.assign(Pixel(0, _field.height), _reach * _reach);
    _ink.resize(_squares.size());
  }

  /// Returns whether parts of the ink overlap.
  bool FillInk(const std::vector<Segment>& segments) {
    Crossings crossings;
    bool doubled = false;
    for (int y = 0; y < _field.height; ++y) {
      crossings.Find(segments, CenterY(y));
      doubled |= crossings.ForInk([&](float left, float right) {
        for (int x = Column(left); x < Column(right); ++x) _ink[Pixel(x, y)] = true;
      });
    }
    return doubled;
  }

  void MeasureFrom(const Segment& s) {
    Vector2 way = s.to - s.from;
    float perLength = 1 / Dot(way, way);
    int left = Column(std::min(s.from.x, s.to.x) - _reach);
    int right = Column(std::max(s.from.x, s.to.x) + _reach);
    int top = Row(std::max(s.from.y, s.to.y) + _reach);
    for (int y = Row(std::min(s.from.y, s.to.y) - _reach); y < top; ++y) {
      float* square = &_squares[Pixel(0, y)];
      for (int x = left; x < right; ++x) {
        Vector2 from = Vector2{CenterX(x), CenterY(y)} - s.from;
        float along = std::clamp(Dot(from, way) * perLength, 0.f, 1.f);
        Vector2 rest = from - way * along;
        square[x] = std::min(square[x], Dot(rest, rest));
      }
    }
  }

  DistanceField Finish() {
    FlattenSmallHoles(_squares, _ink, _field.width, _reach);
    _field.pixels.resize(_squares.size());
    for (int y = 0; y < _field.height; ++y) {
      for (int x = 0; x < _field.width; ++x) {
        std::size_t from = Pixel(x, y);
        float distance = std::sqrt(_squares[from]) / _reach;
        float value = _ink[from] ? 1 + distance : 1 - distance;
        _field.pixels[Pixel(x, _field.height - 1 - y)] =
            static_cast<std::uint8_t>(value * 127.5f + 0.5f);
      }
    }
    return std::move(_field);
  }

 private:
  float CenterX(int x) const { return static_cast<float>(_field.left + x) + 0.5f; }
  float CenterY(int y) const { return static_cast<float>(_field.bottom + y) + 0.5f; }
  int Column(float x) const {
    return std::clamp(static_cast<int>(std::ceil(x - 0.5f)) - _field.left, 0, _field.width);
  }
  int Row(float y) const {
    return std::clamp(static_cast<int>(std::ceil(y - 0.5f)) - _field.bottom, 0, _field.height);
  }
  std::size_t Pixel(int x, int y) const { return static_cast<std::size_t>(y) * _field.width + x; }

  DistanceField _field;
  float _reach;
  std::vector<float> _squares;
  std::vector<bool> _ink;
};

}  // namespace

DistanceField MakeDistanceField(const std::vector<Contour>& contours, int spread) {
  std::vector<Segment> segments = SegmentsOf(contours);
  if (segments.empty()) return {};
  Drawing drawing(segments, spread);
  if (drawing.FillInk(segments)) segments = WithoutInnerLines(segments);
  for (const Segment& segment : segments) drawing.MeasureFrom(segment);
  return drawing.Finish();
}
