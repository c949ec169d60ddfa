#include "Engine/Walking/NavAgent.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "Engine/Data/Register.h"
#include "Engine/Math/Rotation.h"
#include "Engine/Scene/World.h"
#include "Engine/Time/Clock.h"

REGISTER(NavAgent)

namespace {

constexpr float Patience = 1.2f;
constexpr float GivesUpAfter = 8;
constexpr float Foresight = 0.7f;  // units between two agents at which they begin to give way
constexpr float Agility = 9;       // how fast it turns into another direction

Vector2 Normalized(Vector2 v) {
  float length = v.Length();
  return length > 1e-6f ? v / length : Vector2();
}

float Cross(Vector2 a, Vector2 b) { return a.x * b.y - a.y * b.x; }

float LengthOf(Vector2 from, const std::vector<Vector2>& path) {
  float length = 0;
  for (Vector2 corner : path) length += (corner - std::exchange(from, corner)).Length();
  return length;
}

}  // namespace

void NavAgent::SetDestination(Vector2 place, End onEnd) {
  Stop();
  _isAsked = true;
  _destination = place;
  _onEnd = std::move(onEnd);
  if (_map) _path = _map->FindPath(Position(), place);
  _nearest = LengthOf(Position(), _path);
  _patience = Patience;
  _squeezes = false;
}

void NavAgent::Stop() {
  _isAsked = false;
  _onEnd = {};
  _path.clear();
  _speed = 0;
}

void NavAgent::Finish(bool hasArrived) {
  End onEnd = std::move(_onEnd);
  Stop();
  if (onEnd) onEnd(hasArrived);
}

void NavAgent::Tick() {
  if (!_isAsked) return;
  if (_path.empty()) return Finish(false);
  _speed = 0;
  if (_maxSpeed <= 0) return;
  if (!FindNextCorner()) return Finish(false);
  if ((_destination - Position()).Length() > _stoppingDistance) Advance(Clock::Delta());
  if ((_destination - Position()).Length() <= _stoppingDistance) return Finish(true);
  if (_patience < -GivesUpAfter) Finish(false);
}

bool NavAgent::FindNextCorner() {
  Vector2 at = Position();
  while (_path.size() > 1 && _map->CheckLOS(at, _path[1])) _path.erase(_path.begin());
  if (_map->CheckLOS(at, _path[0]) || !_map->IsOpen(at)) return true;
  // It has been pushed behind a corner, or the ground has changed.
  _path = _map->FindPath(at, _destination);
  return !_path.empty();
}

void NavAgent::Advance(float seconds) {
  Vector2 at = Position(), rest = _path[0] - at;
  Vector2 wanted = Normalized(rest);
  KeepPatience(seconds);
  Vector2 way = GiveWay(wanted);
  if (way == Vector2()) return;

  bool turnsAtOnce = rest.Length() < 0.3f || Dot(_direction, way) < 0;
  float turn = turnsAtOnce ? 1 : std::min(1.f, seconds * Agility);
  _direction = Normalized(Lerp(_direction, way, turn));
  float distance = std::min(_maxSpeed * seconds, rest.Length());
  if (!CanGo(_direction, distance)) _direction = wanted;
  MoveTo(at + _direction * distance);
  _speed = seconds > 0 ? distance / seconds : 0;
  if (_path.size() > 1 && distance == rest.Length()) _path.erase(_path.begin());
}

void NavAgent::KeepPatience(float seconds) {
  float rest = LengthOf(Position(), _path);
  if (rest < _nearest - 0.2f) {
    _nearest = rest;
    _patience = Patience;
  } else {
    _patience -= seconds;
  }
  if (_patience < 0) _squeezes = true;
}

Vector2 NavAgent::GiveWay(Vector2 wanted) {
  if (_avoidRadius <= 0) return wanted;
  Vector2 at = Position();
  float nearest = Foresight, side = 0;
  for (const Ref<NavAgent>& other : World::FindAll<NavAgent>()) {
    if (other == Ref<NavAgent>(this) || other->_avoidRadius <= 0 || !other->IsActive()) continue;
    Vector2 between = other->Position() - at;
    float room = _avoidRadius + other->_avoidRadius, gap = between.Length() - room;
    bool isBeyond = between.Length() > (_destination - at).Length();
    bool isBeside = std::abs(Cross(wanted, between)) > room;
    if (gap >= nearest || isBeyond || isBeside || Dot(wanted, between) <= 0) continue;
    nearest = gap;
    // Agents that meet head-on both pass on their right.
    side = Cross(wanted, between) < -0.1f * room ? 1.f : -1.f;
  }
  if (nearest == Foresight) _squeezes = false;
  if (nearest == Foresight || _squeezes) return wanted;

  float angle = 75 * (1 - std::max(nearest, 0.f) / Foresight);
  for (float turn : {side, -side}) {
    Vector2 aside = (Quaternion::Euler(0, 0, turn * angle) * Vector3(wanted)).Flat();
    if (CanGo(aside, 0.3f)) return aside;
  }
  return {};
}

bool NavAgent::CanGo(Vector2 direction, float distance) const {
  Vector2 at = Position(), next = at + direction * distance;
  return _map->CheckLOS(at, next);
}

void NavAgent::MoveTo(Vector2 place) {
  Vector3 old = Object()->Position();
  Object()->SetPosition(Vector3(place - _centerOffset, old.z));
}
