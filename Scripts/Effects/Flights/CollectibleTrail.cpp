#include "Scripts/Effects/Flights/CollectibleTrail.h"

#include <algorithm>
#include <cmath>

#include "Engine/Data/Register.h"
#include "Scripts/Effects/Flights/BezierPaths.h"

REGISTER(CollectibleTrail)

namespace {

/// Figures stand on their position. This puts their middle there.
constexpr Vector3 ToFeet{0, -0.5f};

Vector3 Uniform(float scale) { return {scale, scale, scale}; }

}  // namespace

void CollectibleTrail::OnActivated() { Object()->SetLocalScale(Uniform(_targetDownScale)); }

float CollectibleTrail::CenterScaleSetting(int total) const {
  if (_targetUpScales.empty()) return _targetDownScale;
  return _targetUpScales[std::clamp<int>(total, 1, std::ssize(_targetUpScales)) - 1];
}

void CollectibleTrail::Init(const FlightTarget& destination, const Vector3& center,
                            std::function<void()> onCollectibleCentered, int total, int index) {
  _destination = destination;
  Object()->SetPosition(Object()->Position() + ToFeet);
  float scale = CenterScaleSetting(total) * (index >= 2 ? std::pow(0.9f, index) : 1);
  Motions::ScaleTo(Object(), Uniform(scale), _scaleUpDuration).RealTime().Delay(_initialDelay);
  Motions::MoveAlong(Object(), BezierPaths::Arc(Object()->Position(), {2, 0}, center, {0, -2}),
                     _scaleUpDuration)
      .RealTime()
      .Delay(_initialDelay)
      .Ease(Easing::OutSine)
      .OnEnd(std::move(onCollectibleCentered));
}

void CollectibleTrail::StartSecondPath(std::function<void()> onComplete) {
  Motions::ScaleTo(Object(), Uniform(_targetDownScale), _scaleDownDuration).RealTime();
  BezierPath path =
      BezierPaths::Arc(Object()->Position(), {0, 2}, _destination.Position() + ToFeet, {-2, 0});
  _destination.Approach(Object(), std::move(path), _scaleDownDuration)
      .RealTime()
      .Ease(Easing::OutSine)
      .OnEnd(std::move(onComplete));
}
