#include <cmath>

#include "Engine/Content/NamedCall.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Time/Clock.h"

REGISTER(ScrollView)

static const NamedEvent scrollEvent("scroll", &ScrollView::Moved);

namespace {

/// Brings a distance to 0 without overshooting. A higher `pace` is faster.
void Settle(float& distance, float& speed, float pace, float seconds) {
  float left = std::exp(-pace * seconds);
  float push = (speed + pace * distance) * seconds;
  speed = (speed - pace * push) * left;
  distance = (distance + push) * left;
}

constexpr float WheelSeconds = 0.2f, SnapSeconds = 0.35f;

}  // namespace

/// How content and window lie along x or y, in the window's own points.
struct ScrollView::Axis {
  bool scrolls = false;
  float low = 0, high = 0;  // of the content, which counts as no smaller than the window
  float windowLow = 0, windowHigh = 0;

  float Window() const { return windowHigh - windowLow; }
  float Hidden() const { return high - low - Window(); }
  /// How far the content is pulled over an end once it has moved by `moved`: above 0 at the low
  /// end.
  float OverEnd(float moved) const {
    if (!scrolls) return 0;
    return std::max(low + moved - windowLow, 0.f) + std::min(high + moved - windowHigh, 0.f);
  }
};

std::array<ScrollView::Axis, 2> ScrollView::Measure() const {
  if (!_content || !_content->Object()->Parent()) return {};
  const SceneObject& content = *_content->Object();
  Ref<Rectangle> window = content.Parent()->Get<Rectangle>();
  if (!window) return {};
  Rect view = window->Area(), area = _content->Area();
  Vector3 at = content.LocalPosition(), scale = content.LocalScale();
  bool isEmpty = !content.GetBelow<Graphic>();
  auto axis = [&](bool scrolls, float low, float size, float pivot, float viewLow, float viewSize) {
    float missing = std::max(viewSize - size, 0.f);
    low -= missing * pivot;
    return Axis{scrolls && !isEmpty, low, low + size + missing, viewLow, viewLow + viewSize};
  };
  return {axis(_horizontal, at.x + area.x * scale.x, area.width * scale.x, _content->Pivot().x,
               view.x, view.width),
          axis(_vertical, at.y + area.y * scale.y, area.height * scale.y, _content->Pivot().y,
               view.y, view.height)};
}

Vector2 ScrollView::OverEnds(Vector2 moved) const {
  auto [x, y] = Measure();
  return {x.OverEnd(moved.x), y.OverEnd(moved.y)};
}

void ScrollView::Move(Vector2 by) {
  if (_content && by != Vector2()) _content->SetAnchoredPosition(_content->AnchoredPosition() + by);
}

Vector2 ScrollView::Place() const {
  auto place = [](const Axis& axis) {
    float whole = axis.Hidden() > 0.01f ? axis.Hidden() : axis.Window();
    return whole > 0 ? (axis.windowLow - axis.low) / whole : 0;
  };
  auto [x, y] = Measure();
  return {place(x), place(y)};
}

void ScrollView::SetPlace(Vector2 place) {
  Stop();
  auto way = [](const Axis& axis, float to) {
    return axis.scrolls ? axis.windowLow - to * axis.Hidden() - axis.low : 0;
  };
  auto [x, y] = Measure();
  Move({way(x, place.x), way(y, place.y)});
}

void ScrollView::Show(const Rectangle& element, float seconds) {
  auto [x, y] = Measure();
  if (!x.scrolls && !y.scrolls) return;
  const SceneObject& window = *_content->Object()->Parent();
  Vector2 middle = window.ToLocal(element.Object()->ToWorld(element.Area().Center())).Flat();
  Vector2 way = window.Get<Rectangle>()->Area().Center() - middle;
  GoTo({x.scrolls ? way.x : 0, y.scrolls ? way.y : 0}, seconds);
}

void ScrollView::Stop() {
  _speed = {};
  _isGoing = false;
}

/// Moves by `way`, as far as the ends allow.
void ScrollView::GoTo(Vector2 way, float seconds) {
  way -= OverEnds(way);
  if (seconds <= 0) {
    Stop();
    return Move(way);
  }
  _isGoing = true;
  _wayLeft = way;
  _pace = 10 / seconds;
}

void ScrollView::OnFingerWithin(const Finger&) {
  // A view that snaps must not stop between two places.
  if (_snapsTo <= 0) Stop();
}

bool ScrollView::WantsDrag(const Finger& finger) const {
  Vector2 way = finger.point - finger.start;
  bool isLevel = std::abs(way.x) > std::abs(way.y);
  return _content && (isLevel ? _horizontal : _vertical);
}

void ScrollView::OnDragStart(const Finger& finger) {
  if (IsDragged()) return;
  Stop();
  _draggedBy = finger.number;
  _grabbed = Elements::FromScreen(*_content->Object()->Parent(), finger.point);
  _draggedWay = {};
}

void ScrollView::OnDrag(const Finger& finger) {
  if (finger.number != _draggedBy || !_content) return;
  Vector2 point = Elements::FromScreen(*_content->Object()->Parent(), finger.point);
  Vector2 pulled = point - std::exchange(_grabbed, point);
  auto way = [this](const Axis& axis, float by) {
    if (!axis.scrolls) return 0.f;
    float over = axis.OverEnd(by);
    if (over == 0 || _ends == Ends::Open) return by;
    if (_ends == Ends::Hard) return by - over;
    // The content follows less and less, and never farther than the window is long.
    float beyond = std::abs(over) < std::abs(by) ? over : by;
    float slack = std::max(1 - std::abs(axis.OverEnd(0)) / axis.Window(), 0.f);
    return by - beyond + beyond * 0.55f * slack * slack;
  };
  auto [x, y] = Measure();
  Vector2 moved{way(x, pulled.x), way(y, pulled.y)};
  Move(moved);
  _draggedWay += moved;
}

void ScrollView::OnDragEnd(const Finger& finger) {
  if (finger.number != _draggedBy) return;
  _draggedBy = -1;
  if (!_momentum) _speed = {};
  if (_snapsTo > 0) Snap();
}

void ScrollView::OnDeactivated() {
  _draggedBy = -1;
  Stop();
}

/// Moves to the step nearest to where the momentum would end.
void ScrollView::Snap() {
  auto way = [this](const Axis& axis, float from, float speed) {
    if (!axis.scrolls) return 0.f;
    float end = from + speed / -std::log(std::clamp(_slowing, 0.001f, 0.999f));
    return std::round(end / _snapsTo) * _snapsTo - from;
  };
  auto [x, y] = Measure();
  GoTo({way(x, x.low - x.windowLow, _speed.x), way(y, y.high - y.windowHigh, _speed.y)},
       SnapSeconds);
}

bool ScrollView::OnWheel(float notches) {
  auto [x, y] = Measure();
  const Axis& axis = y.scrolls ? y : x;
  if (!axis.scrolls || axis.Hidden() <= 0) return false;
  float step = notches * _wheelStep;
  Vector2 way = _isGoing ? _wayLeft : Vector2();
  GoTo(way + (y.scrolls ? Vector2{0, -step} : Vector2{step, 0}), WheelSeconds);
  return true;
}

void ScrollView::LateTick() {
  float seconds = Clock::UnscaledDelta();
  if (seconds > 0 && IsDragged()) {
    // Smoothed, because finger events come unevenly.
    _speed = Lerp(_speed, std::exchange(_draggedWay, {}) / seconds, std::min(seconds * 15, 1.f));
  } else if (seconds > 0 && _isGoing) {
    Vector2 before = _wayLeft, away = -_wayLeft;
    Settle(away.x, _speed.x, _pace, seconds);
    Settle(away.y, _speed.y, _pace, seconds);
    _wayLeft = -away;
    if (away.Length() < 0.5f && _speed.Length() < 20) {
      _wayLeft = {};
      Stop();
    }
    Move(before - _wayLeft);
  } else if (seconds > 0) {
    Glide(seconds);
  }
  if (Vector2 place = Place(); Distance(place, _toldPlace) > 1e-5f) {
    _toldPlace = place;
    _moved(place);
  }
}

void ScrollView::Glide(float seconds) {
  auto way = [&](float over, float& speed) {
    if (over != 0 && _ends == Ends::Elastic) {
      float away = over;
      Settle(away, speed, 2 / std::max(_elasticity, 0.01f), seconds);
      if (std::abs(away) < 0.1f) away = speed = 0;
      return away - over;
    }
    speed *= std::pow(_slowing, seconds);
    if (std::abs(speed) < 1) speed = 0;
    return speed * seconds;
  };
  Vector2 over = OverEnds({});
  Vector2 moved{way(over.x, _speed.x), way(over.y, _speed.y)};
  if (_ends == Ends::Hard) moved -= OverEnds(moved);
  Move(moved);
}
