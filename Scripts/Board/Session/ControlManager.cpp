#include "Scripts/Board/Session/ControlManager.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Input/Touch.h"
#include "Engine/Time/Clock.h"
#include "Scripts/UI/Framework/PopupController.h"

REGISTER(ControlManager)

bool TouchEvent::Allows(BoardCoordinates cell) const {
  return !RestrictedBoardCoordinates || std::ranges::count(*RestrictedBoardCoordinates, cell) > 0;
}

void ControlManager::Init() {
  _customRestrictedCoords.reset();
  _popupCount = 0;
  Events::AddListener(this, &ControlManager::HandlePopupEvent);
  Events::AddListener(this, &ControlManager::HandleBoardControlEvent);
}

bool ControlManager::TouchPointInBoundCheck(const Vector3& point) const {
  if (!BoardMaskRenderer) return false;
  Vector3 local = BoardMaskRenderer->Object()->ToLocal(point);
  return BoardMaskRenderer->Area().Contains({local.x, local.y});
}

void ControlManager::Tick() {
  int harmlessPopups = _customRestrictedCoords ? 1 : 0;  // the tutorial that asks for the tap
  if (Input::Fingers().empty() || Clock::Scale() == 0 || _popupCount > harmlessPopups) return;
  const Finger finger = Input::Fingers().front();
  if (finger.cancelled) return;
  if (finger.landed) Send(finger, TouchPhase::Began);
  if (finger.left)
    Send(finger, TouchPhase::Ended);
  else if (!finger.landed && finger.point != finger.last && BoardPointAt(finger.start))
    Send(finger, TouchPhase::Moved);
}

std::optional<Vector3> ControlManager::BoardPointAt(Vector2 screenPoint) const {
  Vector3 point = ControlCamera->ScreenToWorld(screenPoint);
  point.z = 0;
  return TouchPointInBoundCheck(point) ? std::optional(point) : std::nullopt;
}

void ControlManager::Send(const Finger& finger, TouchPhase phase) const {
  std::optional<Vector3> point = BoardPointAt(finger.point);
  if (!point) return;
  Events::Raise(TouchEvent{.TouchPoint = *point,
                           .TouchState = phase,
                           .TouchCount = static_cast<int>(Input::Fingers().size()),
                           .RestrictedBoardCoordinates = _customRestrictedCoords});
}

void ControlManager::HandlePopupEvent(const PopupEvent& event) {
  _popupCount = event.PopupCountRemaining;
}

void ControlManager::HandleBoardControlEvent(const BoardControlEvent& event) {
  if (event.Event == BoardControlEvent::EventType::RESTRICT_BOARD_INPUT)
    _customRestrictedCoords = event.RestrictedInputCoordinates;
  else
    _customRestrictedCoords.reset();
}
