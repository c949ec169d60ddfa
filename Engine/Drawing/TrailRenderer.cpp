#include "Engine/Drawing/TrailRenderer.h"

#include "Engine/Data/Register.h"
#include "Engine/Time/Clock.h"

REGISTER(TrailRenderer)

void TrailRenderer::FieldsChanged() {
  Renderer::FieldsChanged();
  _material.Find();
}

void TrailRenderer::LateTick() {
  Point now{Object()->Position(), Clock::Now()};
  float step = _step * Object()->World().y.Length();
  if (_points.size() < 2 || Distance(_points[1].place, now.place) >= step)
    _points.push_front(now);
  else
    _points.front() = now;

  // Shortens the last stretch bit by bit. Removing it at once would be seen.
  double oldest = now.time - _time;
  while (_points.size() > 2 && _points[_points.size() - 2].time <= oldest) _points.pop_back();
  if (_points.size() < 2 || _points.back().time >= oldest) return;
  Point &last = _points.back(), &before = _points[_points.size() - 2];
  auto share = static_cast<float>((oldest - last.time) / (before.time - last.time));
  last = {Lerp(last.place, before.place, std::min(share, 1.f)), oldest};
}

void TrailRenderer::Draw(Painter& painter) {
  static const Sprite white;
  const Sprite* sprite = _sprite ? _sprite.Get().get() : &white;
  float length = 0;
  for (std::size_t i = 1; i < _points.size(); ++i)
    length += Distance(_points[i - 1].place, _points[i].place);
  if (!sprite || length <= 0) return;

  float width = _width * Object()->World().y.Length();
  std::vector<Painter::Corner> corners;
  corners.reserve(_points.size() * 2);
  float way = 0;
  for (std::size_t i = 0; i < _points.size(); ++i) {
    const Point &point = _points[i], &newer = _points[i > 0 ? i - 1 : 0],
                &older = _points[std::min(i + 1, _points.size() - 1)];
    way += Distance(newer.place, point.place);
    float share = way / length;
    Vector3 ahead = (newer.place - older.place).Normalized();
    Vector3 side = Vector3(-ahead.y, ahead.x) * (width / 2 * _widthOverLength.At(share));
    Color color = _colors.At(share);
    corners.push_back({point.place + side, {1 - share, 1}, color});
    corners.push_back({point.place - side, {1 - share, 0}, color});
  }
  painter.DrawStrip(*sprite, corners, _material.Get());
}
