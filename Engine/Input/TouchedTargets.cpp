#include "Engine/Input/TouchedTargets.h"

#include "Engine/App/Device.h"
#include "Engine/Core/Reset.h"
#include "Engine/Data/Register.h"
#include "Engine/Input/Latecomer.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Scene/HookCall.h"
#include "Engine/Time/Clock.h"

REGISTER(Latecomer)

namespace {

// Limits of quick taps.
constexpr float LongestWay = 40;  // pixels of a 200 dpi screen
constexpr double LongestPause = 0.3, LongestSeries = 1;

/// The last click, and the quick taps that have followed it.
struct Click {
  Ref<SceneObject> object;
  Vector2 point;
  double time = -LongestSeries, lastTap = -LongestSeries;
};
Click lastClick;
const Reset forgetClick([] { lastClick = {}; });

/// Where a finger means an object that it has pressed. Buttons shrink while they are pressed, away
/// from a finger at their edge.
Vector2 MeantPoint(const SceneObject& pressed, Vector2 finger) {
  constexpr float WayInwards = 0.1f;
  const Ref<Rectangle> rectangle = pressed.Get<Rectangle>();
  const Vector2 own = Elements::FromScreen(pressed, finger);
  if (!rectangle || rectangle->Area().Contains(own)) return finger;
  return Elements::ToScreen(pressed, Lerp(own, rectangle->Area().Center(), WayInwards));
}

}  // namespace

std::vector<TouchedTargets::Target> TouchedTargets::Under(Vector2 point) {
  std::vector<Target> targets;
  Ref<Graphic> element = Elements::At(point);
  for (Ref<SceneObject> at = element ? element->Object() : nullptr; at; at = at->Parent()) {
    for (Component* component : at->Components()) {
      auto* target = dynamic_cast<TouchTarget*>(component);
      if (target && component->IsActive()) targets.push_back({component, target});
    }
  }
  return targets;
}

Ref<SceneObject> TouchedTargets::ObjectUnder(Vector2 point) {
  std::vector<Target> targets = Under(point);
  return targets.empty() ? nullptr : targets.front().component->Object();
}

bool TouchedTargets::IsLeftOver(Vector2 point) {
  double now = Clock::Unscaled();
  float way = Distance(point, lastClick.point) * 200 / Device::Density();
  if (now - lastClick.lastTap > LongestPause || now - lastClick.time > LongestSeries ||
      way > LongestWay)
    return false;
  Ref<SceneObject> there = ObjectUnder(point);
  return there && there != lastClick.object && ObjectUnder(lastClick.point) != lastClick.object;
}

bool TouchedTargets::IsTooEarly(Vector2 point) {
  Ref<SceneObject> there = ObjectUnder(point);
  return (there && there->Get<Latecomer>()) || IsLeftOver(point);
}

void TouchedTargets::Tell(const Target& target, const char* name, Call call, const Finger& finger) {
  if (!target.component || !target.component->IsActive()) return;
  CallHook(*target.component, name, [&] { (target.target->*call)(finger); });
}

void TouchedTargets::TellPressed(const char* name, Call call, const Finger& finger) {
  for (const Target& target : _pressed) Tell(target, name, call, finger);
}

Ref<SceneObject> TouchedTargets::WouldClick(const Finger& finger) const {
  if (_dragged.target || _pressed.empty() || !_pressed.front().component) return nullptr;
  Ref<SceneObject> pressed = _pressed.front().component->Object();
  const bool isMeant = ObjectUnder(finger.point) == pressed ||
                       ObjectUnder(MeantPoint(*pressed, finger.point)) == pressed;
  return isMeant ? pressed : nullptr;
}

void TouchedTargets::Land(const Finger& finger, bool mayPress) {
  _above = Under(finger.point);
  mayPress = mayPress && !IsTooEarly(finger.point);
  if (IsLeftOver(finger.point)) lastClick.lastTap = Clock::Unscaled();
  for (const Target& target : _above) {
    if (mayPress && target.component->Object() == _above.front().component->Object())
      _pressed.push_back(target);
  }
  for (const Target& target : _above)
    Tell(target, "OnFingerWithin", &TouchTarget::OnFingerWithin, finger);
  TellPressed("OnFingerDown", &TouchTarget::OnFingerDown, finger);
}

void TouchedTargets::Move(const Finger& finger) {
  if (!_dragged.target && finger.strayed) FindDragged(finger);
  if (_dragged.target) Tell(_dragged, "OnDrag", &TouchTarget::OnDrag, finger);
}

void TouchedTargets::FindDragged(const Finger& finger) {
  for (const Target& target : _above) {
    if (!target.component || !target.component->IsActive()) continue;
    bool wants = false;
    CallHook(*target.component, "WantsDrag", [&] { wants = target.target->WantsDrag(finger); });
    if (!wants) continue;
    _dragged = target;
    for (const Target& pressed : std::exchange(_pressed, {})) {
      if (pressed.target == target.target)
        _pressed.push_back(pressed);
      else
        Tell(pressed, "OnFingerCancel", &TouchTarget::OnFingerCancel, finger);
    }
    return Tell(target, "OnDragStart", &TouchTarget::OnDragStart, finger);
  }
}

void TouchedTargets::Leave(const Finger& finger) {
  if (_dragged.target) Tell(_dragged, "OnDragEnd", &TouchTarget::OnDragEnd, finger);
  TellPressed("OnFingerUp", &TouchTarget::OnFingerUp, finger);
  // Checked after `OnFingerUp`, because the pressed object may have moved away from the finger.
  Ref<SceneObject> clicked = WouldClick(finger);
  if (!clicked) return;
  lastClick = {clicked, finger.point, Clock::Unscaled(), Clock::Unscaled()};
  TellPressed("OnFingerClick", &TouchTarget::OnFingerClick, finger);
}

void TouchedTargets::Cancel(const Finger& finger) {
  if (_dragged.target) Tell(_dragged, "OnDragEnd", &TouchTarget::OnDragEnd, finger);
  TellPressed("OnFingerCancel", &TouchTarget::OnFingerCancel, finger);
}

void TouchedTargets::Wheel(Vector2 point, float notches) {
  for (const Target& target : Under(point)) {
    bool taken = false;
    CallHook(*target.component, "OnWheel", [&] { taken = target.target->OnWheel(notches); });
    if (taken) return;
  }
}
