#include "Scripts/Effects/Flights/BezierTrails.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Particles.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Effects/Flights/BezierPaths.h"

REGISTER(BezierBaseTrail)
REGISTER(RocketTrail)
REGISTER(PostWinTrail)
REGISTER(ObjectiveEssenceTrail)

void SetStreaming(const Ref<SceneObject>& object, bool streaming) {
  for (const Ref<Particles>& stream : object->GetAllBelow<Particles>()) {
    if (streaming)
      stream->Play();
    else
      stream->Stop();
  }
}

void BezierBaseTrail::Init(const FlightTarget& destination, float duration,
                           std::function<void()> onTweenEnds) {
  ShowHead(true);
  BezierPath path = ConstructPath(Object()->Position(), destination.Position());
  _moveDescr = destination.Approach(Object(), std::move(path), duration)
                   .Ease(Easing::OutSine)
                   .OnEnd(BindActive([this, onTweenEnds = std::move(onTweenEnds)] {
                     if (onTweenEnds) onTweenEnds();
                     OnReachDestination();
                   }));
}

BezierPath BezierBaseTrail::ConstructPath(const Vector3& start, const Vector3& destination) const {
  return BezierPaths::Arc(start, {0, 2}, destination, {0, 2});
}

void BezierBaseTrail::ShowHead(bool show) {
  if (_head) _head->SetActive(show);
  SetStreaming(Object(), show);
}

void BezierBaseTrail::OnReachDestination() {
  ShowHead(false);
  BoardPoolingManager::ReturnObjectToPool(Object(), _fadeTime);
}

BezierPath PostWinTrail::ConstructPath(const Vector3& start, const Vector3& destination) const {
  return BezierPaths::Arc(start, {3, 0}, destination, {0, 3});
}

void ObjectiveEssenceTrail::Init(const Vector3& origin, const FlightTarget& destination,
                                 float delay, std::function<void()> onTweenEnds) {
  RandomNumberManager& random = RandomNumberManager::Instance();
  Object()->SetPosition(origin);
  BezierBaseTrail::Init(destination, _duration + random.Range(0.f, _maxRndDuration, false),
                        std::move(onTweenEnds));
  ShowHead(false);
  _moveDescr.Ease(Easing::InSine)
      .Delay(delay + _extraDelay + random.Range(0.f, _maxRndDelay, false))
      .OnStart([this] { ShowHead(true); });
}

void ObjectiveEssenceTrail::ShowPicture(const std::string& contentId) {
  if (_picture) _picture->SetSprite(ContentSprite(contentId));
}
