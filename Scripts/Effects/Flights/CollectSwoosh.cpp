#include "Scripts/Effects/Flights/CollectSwoosh.h"

#include <algorithm>

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Effects/Manager/EffectTable.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"

REGISTER(CollectSwoosh)

namespace {

/// The share of the flight in which the picture turns towards its path, and at the end back.
constexpr float TurningShare = 0.3f;

/// Empty for all but plain pieces.
std::string TrailOf(const std::string& objectID, BoardPieceColor color) {
  if (!BoardPieceUtilities::IsRegularPieceID(objectID)) return "";
  return WithColor(Constants::PieceCollectTrailName,
                   BoardPieceUtilities::IsRegularColor(color) ? color : BoardPieceColor::Blue);
}

}  // namespace

void CollectSwoosh::Init(const BoardHUDUpdateEvent& evt, BoardPieceColor color,
                         const FlightTarget& destination, std::function<void()> onLanded) {
  _onLanded = std::move(onLanded);
  const std::string& objectID = evt.SpecialId.empty() ? evt.Name : evt.SpecialId;
  const CollectBezierPath* entry =
      FindPath(objectID, evt.Name, GameCanvas::Exists() && GameCanvas::Instance()->IsLandscape());
  if (!entry) return OnTweenFinished();

  Object()->SetPosition(evt.OriginatedPosition);
  orientPivot->SetLocalRotation(evt.OriginatedRotation);
  _theSprite->Object()->SetActive(false);
  Asset<Sprite> picture = ContentSprite(objectID);
  _theSprite->SetSprite(picture ? picture : ContentSprite(evt.Name));
  if (_moverAnimator) _moverAnimator->SetFile(entry->AnimatorController);
  auto takeOff = [this, entry, destination, trail = TrailOf(objectID, color)] {
    TakeOff(*entry, destination, trail);
  };
  VFXManager::Instance()->DelayCall(BindActive(takeOff), evt.Delay);
}

const CollectBezierPath* CollectSwoosh::FindPath(const std::string& objectID,
                                                 const std::string& objective,
                                                 bool isLandscape) const {
  for (const std::string& key : {objectID, objective, std::string("DEFAULT")}) {
    auto found =
        std::ranges::find(_paths, isLandscape ? key + "_LS" : key, &CollectBezierPath::Name);
    if (found != _paths.end()) return &*found;
  }
  return nullptr;
}

void CollectSwoosh::TakeOff(const CollectBezierPath& entry, const FlightTarget& destination,
                            const std::string& trail) {
  BezierPath path = entry.GetPath(Object()->Position(), destination.Position());
  float delay = entry.ExtraDelay + RandomNumberManager::Instance().Range(0.f, _maxRndTime, false);
  float time = (entry.Speed > 0 ? path.Length() / entry.Speed : _time) + entry.ExtraTime;
  _theSprite->Object()->SetActive(true);
  if (!trail.empty())
    _effect = VFXManager::Spawn(trail, Object()->Position(), {.parent = Object()});

  Motions::ScaleTo(Object(), entry.TargetScale, time).Ease(entry.EaseType).Delay(delay);
  Motion move =
      destination.Approach(Object(), path, time).Ease(entry.EaseType).Delay(delay).OnEnd([this] {
        OnTweenFinished();
      });
  if (entry.OrienToPath)
    TurnWithPath(move, path, time, delay);
  else
    Motions::RotateLocalTo(orientPivot, {}, time).Delay(delay);
}

void CollectSwoosh::TurnWithPath(Motion move, const BezierPath& path, float time, float delay) {
  move.FacePath();
  Object()->SetRotation(Quaternion::Towards(path.DirectionAt(0).Flat()));
  orientPivot->SetRotation({});
  Motions::RotateLocalTo(orientPivot, {0, 0, -90}, TurningShare * time).Delay(delay);
  Motions::RotateTo(orientPivot, {}, TurningShare * time).Delay(delay + (1 - TurningShare) * time);
}

void CollectSwoosh::OnTweenFinished() {
  if (auto onLanded = std::exchange(_onLanded, {})) onLanded();
  if (_effect) _effect->ReturnToPool();
  BoardPoolingManager::ReturnObjectToPool(Object());
}

void CollectSwoosh::OnDeactivated() {
  _effect = nullptr;
  Motions::StopAllOf(orientPivot);
  _theSprite->SetSprite({});
  _theSprite->Object()->SetLocalScale({1, 1, 1});
  _theSprite->Object()->SetLocalRotation({});
}
