#include "Scripts/Map/Camera/Map2DInputController.h"

#include <algorithm>
#include <cmath>

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Input/Collider.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Characters/InteractiveProp.h"
#include "Scripts/Map/Decorations/ProgressionPropGroup.h"
#include "Scripts/Map/Decorations/PropDelegate.h"
#include "Scripts/Map/Decorations/Selection/CharacterSelectPopupController.h"
#include "Scripts/Map/Decorations/Selection/ItemSelectEvents.h"
#include "Scripts/Map/Decorations/Selection/ItemSelectPopupController.h"
#include "Scripts/Map/Decorations/Selection/ItemSelectTimer.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Scenery/MapAnimator.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(Map2DInputController)

namespace {

constexpr double SecondsToTimer = 0.15, SecondsToChoice = 0.65;
constexpr float PinchRecoveryPerSecond = 3;
constexpr float WheelFollowing = 12;  // share of the turn that is followed, per second
constexpr float TapEffectSeconds = 1;
constexpr int TapEffectLayer = 21;

bool IsInSequence() {
  return QuestManager::Instance().InQuestSequence() ||
         (FTUEManager::Exists() && FTUEManager::Instance()->InFtueSequence());
}

void Poke(const CharacterMover& character) {
  if (character.idleBehaviorFSM) character.idleBehaviorFSM->Raise("TAP");
}

}  // namespace

void Map2DInputController::Tick() {
  const std::vector<Finger> fingers = Input::Fingers();
  FollowTouch(fingers);
  for (const Finger& finger : fingers) {
    if (finger.left)
      OnUserFingerUp(finger);
    else
      OnUserHeldDown(finger);
    if (finger.tapped) OnUserFingerTap(finger);
  }
  OnUserGesture(fingers);
}

/// Hiding the game takes the fingers away, and `Tick` does not see them leave.
void Map2DInputController::OnAppPause(bool paused) {
  if (!paused) return;
  for (const Finger& finger : Input::Fingers()) OnUserFingerUp(finger);
}

// What lies under a finger.

Vector3 Map2DInputController::WorldPoint(Vector2 screen) const {
  return _mapCamera->Get<Camera>()->ScreenToWorld(screen);
}

Ref<Collider> Map2DInputController::Hit(Vector2 screen) const {
  std::uint32_t layers = 0;
  for (const std::string& layer : _collisionMask) layers |= Layers::Bit(Layers::Render(layer));
  return Collider::At(WorldPoint(screen), layers);
}

/// Objects that a tutorial has lifted above the scrim can still be held.
bool Map2DInputController::StartedOverInterface(const Finger& finger) const {
  auto lifted = Layers::Bit(Layers::Render(Constants::ScrimLayerName));
  return finger.startedOverInterface && !Collider::At(WorldPoint(finger.start), lifted);
}

Map2DInputController::Choice Map2DInputController::ChoiceAt(Vector2 screen) const {
  Ref<Collider> hit = Hit(screen);
  if (!hit) return {};
  Ref<CustomPropGroup> group = hit->Object()->GetAbove<CustomPropGroup>();
  if (group && group->isOwned() && !hit->Object()->GetAbove<ProgressionPropGroup>())
    return {.group = group};
  Ref<CharacterMover> character = hit->Get<CharacterMover>();
  if (character && CharacterManager::Instance()->HasVanityId(character->characterName))
    return {.character = character};
  return {};
}

// Taps.

void Map2DInputController::OnUserFingerTap(const Finger& finger) {
  if (IsInSequence() || finger.overInterface || UIManager::Instance()->MapInputBlocked()) return;
  Ref<Collider> hit = Hit(finger.point);
  if (hit) Touch(*hit);
  if (Ref<SceneObject> effect = Templates::Make(hit ? _tapHit : _tapMiss, Object())) {
    effect->SetPosition(WorldPoint(finger.point).Flat());
    effect->SetLayer(TapEffectLayer, true);
    effect->Destroy(TapEffectSeconds);
  }
  if (finger.taps > 1) _mapCamera->ResetOrthographicSize(0.35f);
}

void Map2DInputController::Touch(const Collider& hit) {
  if (Ref<InteractiveProp> prop = hit.Get<InteractiveProp>())
    prop->PropSelected("", true, {});
  else if (hit.Get<SpriteRenderer>())
    MapAnimator::Bounce(hit.Object(), 0.15f, 0.9f, 1, true);
  if (Ref<CharacterMover> character = hit.Get<CharacterMover>()) Poke(*character);
  if (Ref<PropDelegate> listener = hit.Get<PropDelegate>()) listener->UserFingerTap();
}

// Holds.

/// After a drag or a pinch, no hold begins before all fingers have left.
void Map2DInputController::FollowTouch(const std::vector<Finger>& fingers) {
  auto stays = [](const Finger& finger) { return !finger.landed && !finger.left; };
  if (std::ranges::none_of(fingers, stays)) {
    _mayHold = true;
    _fingerTotalScaledDelta = {};
  }
  if (std::ranges::count(fingers, false, &Finger::left) > 1) EndHold();
}

void Map2DInputController::EndHold() {
  if (!std::exchange(_mayHold, false)) return;
  _itemTimerActive = false;  // the timer may still be loading
  Events::Raise(ItemSelectTimerEvent());
}

void Map2DInputController::OnUserHeldDown(const Finger& finger) {
  Ref<UIManager> interface = UIManager::Instance();
  if (IsInSequence() || StartedOverInterface(finger) || interface->MapInputBlocked() ||
      interface->IsPopupActive<ItemSelectPopupController>() ||
      interface->IsPopupActive<CharacterSelectPopupController>() || !_mayHold)
    return;
  _fingerTotalScaledDelta += finger.ScaledMoved();
  if (_fingerTotalScaledDelta.Length() >= _holdMovementThreshold) return EndHold();

  if (_itemSelected || finger.age < SecondsToTimer) return;
  if (_itemTimerActive && finger.age <= SecondsToChoice) return;
  // Looks again when the time is up, because somebody else may stand there by then.
  Choice choice = ChoiceAt(finger.start);
  if (!choice) return;
  if (_itemTimerActive) return Open(choice);
  if (choice.character) Poke(*choice.character);
  AddItemSelectTimer(finger.point);
}

void Map2DInputController::AddItemSelectTimer(Vector2 screenPosition) {
  _itemTimerActive = true;
  UIManager::Instance()->AddComponent<ItemSelectTimer>(
      UIManager::Instance()->MapHUD()->Object(), Bind([this, screenPosition](auto timer) {
        if (!timer) return;
        if (_itemTimerActive)
          timer->Init(screenPosition, {});
        else
          UIManager::Instance()->ReleaseComponent(timer->Object());
      }));
}

/// Opens nothing over a popup that has opened during the hold.
void Map2DInputController::Open(const Choice& choice) {
  if (!UIManager::Instance()->IsHUDClear()) return EndHold();
  _itemSelected = true;
  if (choice.group) return choice.group->EnablePropSelection(false, -1);
  ShowPopup<CharacterSelectPopupController>(choice.character, false, -1);
}

void Map2DInputController::OnUserFingerUp(const Finger& finger) {
  if (IsInSequence()) return;
  bool wasOnMap = !StartedOverInterface(finger);
  if (!wasOnMap && !UIManager::Instance()->IsPopupActive<ItemSelectPopupController>()) return;
  if (wasOnMap && std::ranges::all_of(Input::Fingers(), &Finger::left)) _pinchDampening = 1;
  _mapCamera->LimitCameraZoom();
  _mapCamera->CenterTarget();
  Events::Raise(ItemSelectTimerEvent());
  _itemTimerActive = _itemSelected = false;
}

// Drags and pinches.

void Map2DInputController::OnUserGesture(const std::vector<Finger>& fingers) {
  if (IsInSequence() || GameCanvas::Instance()->TransitionScreen()->IsOn() ||
      UIManager::Instance()->MapInputBlocked() || !UIManager::Instance()->IsHUDClear())
    return;
  if (fingers.empty()) return FollowWheel();
  if (fingers.front().startedOverInterface) return;
  if (fingers.front().landed) _worldDelta = {};  // the last drag may have ended unseen
  if (fingers.size() >= 2) {
    _mapCamera->ZoomCamera(1 / Input::Pinch());
    _pinchDampening = 0;
    _worldDelta = {};
  } else if (fingers.front().left) {
    _mapCamera->TranslateCameraTarget(std::exchange(_worldDelta, {}));
  } else {
    Drag(fingers.front());
  }
}

void Map2DInputController::Drag(const Finger& finger) {
  _pinchDampening = std::min(1.f, _pinchDampening + PinchRecoveryPerSecond * Clock::Delta());
  _worldDelta = (WorldPoint(finger.point) - WorldPoint(finger.last)) * _pinchDampening;
  _mapCamera->MoveCameraTarget(_worldDelta * _inputSpeedModifier);
}

/// Follows the wheel's notches evenly, then rests within the limits.
void Map2DInputController::FollowWheel() {
  constexpr float Unseen = 0.002f;
  _wheelSpread *= Input::Pinch();
  if (_wheelSpread == 1) return;
  _mapCamera->CenterTarget();
  float step = std::pow(_wheelSpread, 1 - std::exp(-WheelFollowing * Clock::Delta()));
  if (std::abs(_wheelSpread - 1) < Unseen) step = _wheelSpread;
  _mapCamera->ZoomCamera(1 / step);
  _wheelSpread = step == _wheelSpread ? 1 : _wheelSpread / step;
  if (_wheelSpread == 1) _mapCamera->LimitCameraZoom();
}
