// Flights to the head-up display and across the board. Completions are called even without a
// flight.

#include <algorithm>

#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Effects/Flights/BezierTrails.h"
#include "Scripts/Effects/Flights/CollectibleEffect.h"
#include "Scripts/Effects/Flights/ColossalCollectibleEffect.h"
#include "Scripts/Effects/Flights/FlightTarget.h"
#include "Scripts/Effects/Flights/PlusMovesTween.h"
#include "Scripts/Effects/Flights/TurtleTrail.h"
#include "Scripts/Effects/Manager/VFXManager.h"

namespace {

template <class Celebration>
void Celebrate(const char* name, const Vector3& start, const FlightTarget& destination, int index,
               int total, VFXManager::Done onComplete) {
  if (auto celebration = VFXManager::Spawn<Celebration>(name, start))
    celebration->Init(index, total, destination, std::move(onComplete));
  else if (onComplete)
    onComplete();
}

}  // namespace

void VFXManager::InitGingerbreadManEffect(const Vector3& startPos, const FlightTarget& destPos,
                                          int index, int total, Done onComplete) {
  Celebrate<CollectibleEffect>(Constants::GingerbreadCollectEffectName, startPos, destPos, index,
                               total, std::move(onComplete));
}

void VFXManager::InitClimbingCollectibleEffect(const Vector3& startPos, const FlightTarget& destPos,
                                               int index, int total, Done onComplete) {
  Celebrate<CollectibleEffect>(Constants::ClimbingCollectibleEffectName, startPos, destPos, index,
                               total, std::move(onComplete));
}

void VFXManager::InitColossalEffect(const Vector3& startPos, const FlightTarget& destPos, int index,
                                    int total, Done onComplete) {
  Celebrate<ColossalCollectibleEffect>(Constants::ColossalEffectName, startPos, destPos, index,
                                       total, std::move(onComplete));
}

VFXManager::Durations VFXManager::LaunchObjectSeekerTrails(const Vector3& launchPosition,
                                                           const Positions& destinations,
                                                           int chainCount, float delay,
                                                           int sortingOrder) {
  Durations times;
  for (const Vector3& destination : destinations) {
    times.push_back(
        TurtleTrail::GetTurtleTravelTime(launchPosition.Flat(), destination.Flat(), chainCount));
  }
  times.push_back(times.empty() ? 0 : std::ranges::max(times));
  auto launch = [=] {
    for (const Vector3& destination : destinations) {
      bool startLeft = RandomNumberManager::Instance().Range(0, 2, true) == 1;
      if (auto turtle =
              Spawn<TurtleTrail>(Constants::ObjectiveSeekerTurtleEffectName, launchPosition))
        turtle->Init(destination.Flat(), chainCount, sortingOrder, startLeft);
    }
  };
  DelayCall(launch, delay);
  return times;
}

void VFXManager::InitPostLevelWinTrail(const Vector3& startPosition, const Vector3& destination,
                                       Done onTweenEnds) {
  if (auto trail = Spawn<PostWinTrail>(Constants::PostLevelWinCountdownTrailName, startPosition))
    trail->Init(destination, Constants::PostLevelTrailDuration, std::move(onTweenEnds));
  else
    DelayCall(std::move(onTweenEnds), Constants::PostLevelTrailDuration);
}

void VFXManager::InitHotStreakExtraMoveTween(const Vector3& startPosition, int extraMove,
                                             Done onTweenComplete) {
  Ref<BoardHUD> display = BoardManager::Instance()->BoardHUD();
  auto tween =
      display ? Spawn<PlusMovesTween>(Constants::PlusMovesTweenEffect, startPosition) : nullptr;
  if (!tween) return DelayCall(std::move(onTweenComplete), 0);
  tween->Init(extraMove, FlightTarget(display->MovesCounter()), std::move(onTweenComplete),
              Constants::PrelevelBoosterTweenDuration);
}
