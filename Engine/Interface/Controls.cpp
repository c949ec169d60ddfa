#include "Engine/Interface/Controls.h"

#include <cmath>

#include "Engine/Content/NamedCall.h"
#include "Engine/Core/Reset.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/ControlNeighbours.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Scene/World.h"

REGISTER(Control)
REGISTER(Button)
REGISTER(Toggle)
REGISTER(ToggleGroup)
REGISTER(Slider)

static const NamedEvent events[]{{"press", &Control::Pressed},
                                 {"release", &Control::Released},
                                 {"click", &Button::Clicked},
                                 {"change", &Toggle::Changed},
                                 {"change", &Slider::Changed}};

static Signal<const std::string&> soundWanted;
static const Reset resetControls([] { soundWanted.Clear(); });

// Control.

Signal<const std::string&>& Control::SoundWanted() { return soundWanted; }

void Control::PlaySound() const { soundWanted(_sound); }

bool Control::IsInteractable() const {
  return _interactable && Elements::IsInteractable(*Object());
}

void Control::SetInteractable(bool on) {
  bool wasHeld = std::exchange(_isHeld, false);
  if (_interactable == on && !wasHeld) return;
  _interactable = on;
  if (!on) SetPressed(false);
  ShowState();
}

void Control::SetHeld(bool held) {
  if (!held) return SetInteractable(true);
  if (!std::exchange(_interactable, false)) return;
  _isHeld = true;
  SetPressed(false);
}

void Control::OnFingerDown(const Finger&) {
  if (!IsInteractable()) return;
  ControlNeighbours::Select(this);
  SetPressed(true);
}
void Control::OnFingerUp(const Finger&) { SetPressed(false); }
void Control::OnFingerCancel(const Finger&) { SetPressed(false); }

void Control::OnDeactivated() {
  SetPressed(false);
  _trigger = "Normal";  // hidden animators are reset
}

void Control::SetPressed(bool pressed) {
  if (_isPressed == pressed) return;
  _isPressed = pressed;
  ShowState();
  (pressed ? _onPressed : _onReleased)();
}

void Control::ShowState() {
  if (!_target) _target = (_face ? _face->Object() : Object())->Get<Graphic>();
  bool isOff = !_interactable && !_isHeld;
  if (_target) {
    // Other code may have coloured the target since.
    if (_target->GetColor() != _shown) _plain = _target->GetColor();
    _shown = _plain * (isOff ? _disabled : _isPressed ? _pressed : _normal);
    _target->SetColor(_shown);
  }
  const char* trigger = isOff ? "Disabled" : _isPressed ? "Pressed" : "Normal";
  if (_animator && IsActive() && std::exchange(_trigger, trigger) != std::string_view(trigger)) {
    _animator->ResetTrigger("Disabled");  // it may have been off for less than a frame
    _animator->SetTrigger(trigger);
  }
  if (_face && _hasSunk != _isPressed) {
    _hasSunk = _isPressed;
    _face->SetAnchoredPosition(_face->AnchoredPosition() + Vector2{0, _hasSunk ? -_sinks : _sinks});
  }
}

// Button.

void Button::Click() {
  if (!IsActive() || !IsInteractable()) return;
  PlaySound();
  _clicked();
}

// Toggle.

void Toggle::OnCreated() {
  Control::OnCreated();
  if (!_group) _group = Object()->GetAbove<ToggleGroup>();
  ShowMarks();
}

void Toggle::FieldsChanged() {
  Control::FieldsChanged();
  ShowMarks();
}

void Toggle::ShowMarks() {
  if (_mark) _mark->SetActive(_on);
  if (_offMark) _offMark->SetActive(!_on);
}

void Toggle::SetOn(bool on, bool tell) {
  if (_on == on) return;
  _on = on;
  ShowMarks();
  if (on && _group) {
    for (const Ref<Toggle>& other : _group->Toggles()) {
      if (other != this) other->SetOn(false, tell);
    }
  }
  if (tell) _changed(on);
}

void Toggle::SetGroup(const Ref<ToggleGroup>& group) {
  _group = group;
  if (!_on || !group) return;
  for (const Ref<Toggle>& other : group->Toggles()) {
    if (other != this) other->SetOn(false);
  }
}

void Toggle::OnFingerClick(const Finger&) {
  if (!IsInteractable()) return;
  PlaySound();
  if (!_on || !_group || _group->AllowsNone()) SetOn(!_on);
}

std::vector<Ref<Toggle>> ToggleGroup::Toggles() const {
  std::vector<Ref<Toggle>> toggles = World::FindAll<Toggle>(true);
  std::erase_if(toggles, [this](const Ref<Toggle>& one) { return one->Group().OrNull() != this; });
  return toggles;
}

Ref<Toggle> ToggleGroup::Active() const {
  for (const Ref<Toggle>& toggle : Toggles()) {
    if (toggle->IsOn()) return toggle;
  }
  return nullptr;
}

// Slider.

void Slider::OnCreated() {
  Control::OnCreated();
  ShowValue();
}

void Slider::FieldsChanged() {
  Control::FieldsChanged();
  ShowValue();
}

void Slider::ShowValue() {
  float share = _max > _min ? std::clamp((_value - _min) / (_max - _min), 0.f, 1.f) : 0;
  auto along = [&](Vector2 kept, float to) {
    return _vertical ? Vector2{kept.x, to} : Vector2{to, kept.y};
  };
  if (_fill) _fill->SetAnchors(along(_fill->AnchorMin(), 0), along(_fill->AnchorMax(), share));
  if (_handle)
    _handle->SetAnchors(along(_handle->AnchorMin(), share), along(_handle->AnchorMax(), share));
}

void Slider::SetValue(float value, bool tell) {
  value = std::clamp(_whole ? std::round(value) : value, _min, std::max(_min, _max));
  if (value == _value) return;
  _value = value;
  ShowValue();
  if (tell) _changed(value);
}

void Slider::OnFingerDown(const Finger& finger) {
  Control::OnFingerDown(finger);
  Follow(finger);
}

void Slider::OnDrag(const Finger& finger) { Follow(finger); }

void Slider::Follow(const Finger& finger) {
  if (!IsInteractable()) return;
  Ref<SceneObject> track = _handle ? _handle->Object()->Parent()
                           : _fill ? _fill->Object()->Parent()
                                   : Object();
  Ref<Rectangle> rectangle = track->Get<Rectangle>();
  if (!rectangle) return;
  Rect area = rectangle->Area();
  Vector2 way = Elements::FromScreen(*track, finger.point) - area.Low();
  float length = _vertical ? area.height : area.width;
  if (length > 0) SetValue(Lerp(_min, _max, (_vertical ? way.y : way.x) / length));
}
