#pragma once

#include <functional>
#include <string>

#include "Engine/Math/Curve.h"
#include "Engine/Scene/SceneObject.h"

class RendererGroup;

/// A seeker on its way to an objective. It bounces, rises over the board and comes down.
class TurtleTrail : public Component {
 public:
  struct BounceOptions {
    Curve StartingBounceCurve;  ///< its scale over the first seconds
    Easing RiseCurveType = Easing::InOutSine;
    float TopScale = 2;
    Easing DecentCurveType = Easing::InCubic;
    RECORD(StartingBounceCurve, RiseCurveType, TopScale, DecentCurveType)
  };

 private:
  FIELDS(Component, _sortingGroup, _burstEffectName, _bounceOptions)

 public:
  static constexpr float TurtleSpeed = 3.5f, MinimumTravelTime = 1.2f;
  /// Later seekers of a chain are faster.
  static float GetTurtleTravelTime(Vector2 launchPosition, Vector2 destination, int chainCount);

  void Init(Vector2 destination, int chainCount, int sortingOrder, bool startLeft,
            std::function<void()> onTweenEnds = {});

 private:
  void Bounce(float duration);
  void OnReachDestination();

  Ref<RendererGroup> _sortingGroup;
  std::string _burstEffectName;
  BounceOptions _bounceOptions;
};
