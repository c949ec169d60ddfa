#include "Scripts/Effects/Flights/TurtleTrail.h"

#include <algorithm>

#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Effects/Flights/BezierPaths.h"
#include "Scripts/Effects/Manager/VFXManager.h"

REGISTER(TurtleTrail)

float TurtleTrail::GetTurtleTravelTime(Vector2 launchPosition, Vector2 destination,
                                       int chainCount) {
  float haste = std::max(1 - 0.2f * static_cast<float>(chainCount), 0.5f);
  return std::max(MinimumTravelTime, Distance(launchPosition, destination) / TurtleSpeed * haste);
}

void TurtleTrail::Init(Vector2 destination, int chainCount, int sortingOrder, bool startLeft,
                       std::function<void()> onTweenEnds) {
  Vector2 start = Object()->Position().Flat();
  float duration = GetTurtleTravelTime(start, destination, chainCount);
  Motions::MoveAlong(Object(), BezierPaths::TurtleTrailPath(start, destination, startLeft),
                     duration)
      .Ease(Easing::InSine)
      .FacePath()
      .OnEnd([this, onTweenEnds = std::move(onTweenEnds)] {
        if (onTweenEnds) onTweenEnds();
        OnReachDestination();
      });
  Bounce(duration);
  if (_sortingGroup) _sortingGroup->SortAsOne(_sortingGroup->SortingLayer(), sortingOrder);
}

void TurtleTrail::Bounce(float duration) {
  std::vector<Curve::Key> scales = _bounceOptions.StartingBounceCurve.Keys();
  float bounce = _bounceOptions.StartingBounceCurve.Length();
  if (bounce > MinimumTravelTime) {
    DebugLog::LogError(Format("Bounce Duration is greater than minimum possible travel time: {0}",
                              MinimumTravelTime));
  }
  scales.push_back(
      {(bounce + duration) / 2, _bounceOptions.TopScale, _bounceOptions.RiseCurveType});
  scales.push_back({duration, 1, _bounceOptions.DecentCurveType});
  Motions::ScaleTo(Object(), {1, 1, 1}, duration).From({0, 0, 1}).Ease(Curve(std::move(scales)));
}

void TurtleTrail::OnReachDestination() {
  using enum AudioIdentifier;
  constexpr AudioIdentifier Landings[] = {ONE_BY_ONE_BONUS_IMMOVABLE_SEEKER_MATCH_1,
                                          ONE_BY_ONE_BONUS_IMMOVABLE_SEEKER_MATCH_2,
                                          ONE_BY_ONE_BONUS_IMMOVABLE_SEEKER_MATCH_3};
  Ref<VFXManager> effects = VFXManager::Instance();
  effects->StartBoardPieceBreakingEffect(_burstEffectName, Object()->Position(), 0, {}, 1);
  effects->PlaySound(Landings[Chance::Range(0, 3)]);
  BoardPoolingManager::ReturnObjectToPool(Object());
}
