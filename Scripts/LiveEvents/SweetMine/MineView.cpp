// The part of the Sweet Mine's controller that moves the view, which the player drags up and down.

#include <algorithm>

#include "Engine/Cameras/VirtualCamera.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Collider.h"
#include "Engine/Input/Touch.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/LiveEvents/SweetMine/SinglePlayerEventTenLayerMapController.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"

void SinglePlayerEventTenLayerMapController::ShowOrientation() {
  bool isLandscape = GameCanvas::Instance()->IsLandscape();
  _landscapeCamera->Object()->SetActive(isLandscape);
  _portraitCamera->Object()->SetActive(!isLandscape);
}

void SinglePlayerEventTenLayerMapController::OnOrientationChanged(
    const UIOrientationChangedEvent&) {
  ShowOrientation();
  MapCamera::CutToOtherView();
}

/// Brings the speakers into view.
void SinglePlayerEventTenLayerMapController::OnDialogSequence(const DialogSequenceEvent& event) {
  using enum DialogSequenceEvent::EventType;
  if (event.Type == SequenceStart) _cameraTarget->SetLocalPosition({});
  if (event.Type == SequenceComplete) StandOnFloor();
}

void SinglePlayerEventTenLayerMapController::UpdateBounds() {
  Rect bounds = _boundsCollider->Bounds();
  _lowest = bounds.y;
  _highest = bounds.Top();
}

// Drags.

void SinglePlayerEventTenLayerMapController::Tick() {
  const std::vector<Finger>& fingers = Input::Fingers();
  if (fingers.empty() || fingers.front().startedOverInterface || !CanDrag()) return;
  _glide.Stop();
  if (fingers.front().landed) _delta = {};  // the last drag may have ended unseen
  if (fingers.size() > 1) return;
  if (fingers.front().left)
    _glide = StartRoutine(&SinglePlayerEventTenLayerMapController::MoveCamera);
  else
    Drag(fingers.front());
}

bool SinglePlayerEventTenLayerMapController::CanDrag() const {
  return !QuestManager::Instance().InQuestSequence() &&
         !FTUEManager::Instance()->InFtueSequence() &&
         !GameCanvas::Instance()->TransitionScreen()->IsOn() &&
         !UIManager::Instance()->MapInputBlocked();
}

void SinglePlayerEventTenLayerMapController::Drag(const Finger& finger) {
  Ref<Camera> camera = MapGeometryManager::Instance()->MapCamera()->Get<Camera>();
  _delta = camera->ScreenToWorld(finger.point) - camera->ScreenToWorld(finger.last);
  Vector3 place = _cameraTarget->Position();
  place.y -= _delta.y;
  if (place.y > _lowest && place.y < _highest) _cameraTarget->SetPosition(place);
}

Task<> SinglePlayerEventTenLayerMapController::MoveCamera() {
  float step = std::exchange(_delta, {}).y;
  SwipeMomentum swipe = MapGeometryManager::Instance()->MapCamera()->MomentumOf({0, step});
  for (; !swipe.IsOver(); co_await NextFrame()) {
    Vector3 place = _cameraTarget->Position();
    place.y -= step * swipe.Share();
    if (place.y <= _lowest || place.y >= _highest) co_return;
    _cameraTarget->SetPosition(place);
    swipe.Spend(Clock::Delta());
  }
}
