#pragma once

#include <functional>
#include <vector>

#include "Engine/Walking/NavMap.h"

/// Walks its object over the ground of a map. Agents give way to each other. One that cannot pass
/// squeezes through after a while, so every walk comes to an end.
class NavAgent : public Component {
  FIELDS(Component, _map, _maxSpeed, _avoidRadius, _stoppingDistance, _rotateSpeed, _centerOffset)

 public:
  using End = std::function<void(bool)>;

  /// Begins a walk. A running walk ends without a call. `onEnd` is called in a later frame: with
  /// true when the agent has arrived, with false if no way leads there (any more).
  void SetDestination(Vector2 place, End onEnd = {});
  /// Ends the walk without calling `onEnd`.
  void Stop();
  bool HasPath() const { return !_path.empty(); }
  Vector2 MovingDirection() const { return _direction; }
  float CurrentSpeed() const { return _speed; }
  /// Where the agent's middle is on the ground.
  Vector2 Position() const { return Object()->Position().Flat() + _centerOffset; }

  void SetMap(const Ref<NavMap>& map) { _map = map; }
  /// In units a second. With 0 the agent stands, and its walk continues later.
  float MaxSpeed() const { return _maxSpeed; }
  void SetMaxSpeed(float speed) { _maxSpeed = speed; }
  /// With 0 the agent is in nobody's way, and nobody is in its way.
  float AvoidRadius() const { return _avoidRadius; }
  void SetAvoidRadius(float radius) { _avoidRadius = radius; }
  float StoppingDistance() const { return _stoppingDistance; }
  /// In degrees a second, for code that turns the object.
  float RotateSpeed() const { return _rotateSpeed; }
  Vector2 CenterOffset() const { return _centerOffset; }

 protected:
  void Tick() override;
  void OnDeactivated() override { Stop(); }

 private:
  void Finish(bool hasArrived);
  bool FindNextCorner();
  void Advance(float seconds);
  void KeepPatience(float seconds);
  /// The direction in which the agent passes those in its way; (0, 0) while it has to wait.
  Vector2 GiveWay(Vector2 wanted);
  bool CanGo(Vector2 direction, float distance) const;
  void MoveTo(Vector2 place);

  Ref<NavMap> _map;
  float _maxSpeed = 1, _avoidRadius = 0.25f, _stoppingDistance = 0.05f, _rotateSpeed = 540;
  Vector2 _centerOffset;

  bool _isAsked = false;
  Vector2 _destination;
  End _onEnd;
  std::vector<Vector2> _path;  // the corners that are left
  Vector2 _direction;
  float _speed = 0;
  float _nearest = 0;   // the shortest that the rest of the way has been
  float _patience = 0;  // seconds that are left until it squeezes through
  bool _squeezes = false;
};
