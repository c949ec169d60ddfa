#include "Scripts/Effects/Flights/FlightTarget.h"

#include <utility>

FlightTarget::FlightTarget(Ref<SceneObject> counter)
    : _point(counter->Position()), _counter(std::move(counter)) {}

Vector3 FlightTarget::Position() const { return _counter ? _counter->Position() : _point; }

Motion FlightTarget::Approach(const Ref<SceneObject>& flyer, BezierPath path, float seconds) const {
  auto bend = [flyer, path, target = *this, aim = Position()](float share) {
    flyer->SetPosition(path.At(share) + (target.Position() - aim) * share);
  };
  return Motions::MoveAlong(flyer, std::move(path), seconds).OnStep(std::move(bend));
}
