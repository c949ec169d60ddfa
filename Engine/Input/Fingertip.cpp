#include "Engine/Input/Fingertip.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "Engine/App/Device.h"
#include "Engine/App/Engine.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Collider.h"
#include "Engine/Input/ObjectPaths.h"
#include "Engine/Input/TouchTarget.h"
#include "Engine/Input/TouchedTargets.h"
#include "Engine/Interface/Dropdown.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scene/World.h"
#include "Engine/Text/Markup.h"

namespace {

constexpr double Frame = 1.0 / 60;
using Kind = WindowEvent::Kind;

using Objects = std::vector<Ref<SceneObject>>;

Vector2 MiddleOf(const SceneObject& object) {
  if (Ref<Rectangle> rectangle = object.Get<Rectangle>())
    return Elements::ToScreen(object, rectangle->Area().Center());
  Ref<Collider> collider = object.Get<Collider>();
  Vector2 own = collider ? collider->Offset() : Vector2();
  for (const Ref<Camera>& camera : World::FindAll<Camera>()) {
    if (camera->Sees(object.Layer(), 0)) return camera->WorldToScreen(object.ToWorld(own));
  }
  throw std::runtime_error("No camera shows " + object.Name());
}

/// Why a player cannot touch the object; empty if they can.
std::string ProblemWith(const SceneObject& object) {
  if (!object.IsActive()) return object.Name() + " is hidden";
  Vector2 point = MiddleOf(object), screen = Device::ScreenSize();
  if (!Rect{0, 0, screen.x, screen.y}.Contains(point)) return object.Name() + " is off the screen";
  Ref<Graphic> top = Elements::At(point);
  // An object that takes no touches itself is touched through the element that holds it.
  bool isPartOfTop = top && !object.As<TouchTarget>() && object.IsBelow(*top->Object());
  if (top && !top->Object()->IsBelow(object) && !isPartOfTop)
    return object.Name() + " is covered by " + top->Object()->Name();
  if (!top && object.Get<Rectangle>()) return "Nothing on " + object.Name() + " takes touches";
  return {};
}

std::string AsRead(const Text& text) {
  // If tags are switched off, the layout has all bytes of the text.
  bool isAllShown = text.GetLayout().ByteAt(text.CharacterCount()) == std::ssize(text.GetText());
  return isAllShown ? text.GetText() : ReadMarkup(text.GetText()).text;
}

Ref<Dropdown> OpenDropdown() {
  for (const Ref<Dropdown>& dropdown : World::FindAll<Dropdown>()) {
    if (dropdown->IsOpen()) return dropdown;
  }
  throw std::runtime_error("No list has opened");
}

Ref<SceneObject> RowOf(const Dropdown& dropdown, std::string_view option) {
  for (const Ref<Toggle>& row : dropdown.Rows()) {
    if (AsRead(*row->Object()->GetBelow<Text>()) == option) return row->Object();
  }
  throw std::runtime_error(dropdown.Object()->Name() + " has no option " + std::string(option));
}

}  // namespace

Vector2 Fingertip::Spot::Pixels() const {
  if (!_object && _path.empty()) return _pixels;
  Objects found = _path.empty() ? Objects{_object} : FollowPath(_path);
  std::string problem = "Nothing named " + _path + " is shown";
  for (const Ref<SceneObject>& object : found) {
    problem = ProblemWith(*object);
    if (problem.empty()) return MiddleOf(*object);
  }
  throw std::runtime_error(problem);
}

void Fingertip::Report(WindowEvent event) {
  event.finger = _number;
  event.point = _point;
  _engine.Report(std::move(event));
}

void Fingertip::Land(const Spot& spot) {
  _point = spot.Pixels();
  Report({.kind = Kind::FingerDown});
  _engine.RunFrame(Frame);
}

void Fingertip::MoveBy(Vector2 pixels, double seconds) {
  Vector2 start = _point;
  int frames = std::max(static_cast<int>(std::lround(seconds / Frame)), 1);
  for (int frame = 1; frame <= frames; ++frame) {
    _point = start + pixels * (static_cast<float>(frame) / static_cast<float>(frames));
    Report({.kind = Kind::FingerMove});
    _engine.RunFrame(Frame);
  }
}

void Fingertip::Leave() {
  Report({.kind = Kind::FingerUp});
  _engine.RunFrame(Frame);
}

void Fingertip::Tap(const Spot& spot) {
  // A player needs a moment to see what has just appeared.
  while (spot.IsNamed() && TouchedTargets::IsTooEarly(spot.Pixels())) _engine.RunFrame(Frame);
  Land(spot);
  Leave();
}

void Fingertip::Hold(const Spot& spot, double seconds) {
  Land(spot);
  Wait(seconds);
  Leave();
}

void Fingertip::Drag(const Spot& from, Vector2 pixels, double seconds) {
  Land(from);
  MoveBy(pixels, seconds);
  Leave();
}

void Fingertip::Turn(const Spot& spot, float notches) {
  _point = spot.Pixels();
  Report({.kind = Kind::Wheel, .amount = notches});
  _engine.RunFrame(Frame);
}

void Fingertip::Press(std::string_view key) {
  Report({.kind = Kind::KeyDown, .key = std::string(key)});
  _engine.RunFrame(Frame);
  Report({.kind = Kind::KeyUp, .key = std::string(key)});
  _engine.RunFrame(Frame);
}

void Fingertip::Type(std::string_view text) {
  Report({.kind = Kind::Text, .text = std::string(text)});
  _engine.RunFrame(Frame);
}

void Fingertip::Wait(double seconds) {
  int frames = static_cast<int>(std::lround(seconds / Frame));
  for (int frame = 0; frame < frames; ++frame) _engine.RunFrame(Frame);
}

void Fingertip::Choose(const Spot& dropdown, std::string_view option) {
  Tap(dropdown);
  Ref<Dropdown> list = OpenDropdown();
  Ref<SceneObject> row = RowOf(*list, option);
  Vector2 view = MiddleOf(*list->View()->Object());
  for (auto turns = 2 * list->Rows().size(); turns > 0 && !ProblemWith(*row).empty(); --turns) {
    Turn(view, MiddleOf(*row).y > view.y ? 1 : -1);
    Wait(0.3);
  }
  Tap(row);
}

std::string Fingertip::Read(std::string_view path) {
  for (const Ref<SceneObject>& object : FollowPath(path)) {
    if (Ref<Text> text = object->GetBelow<Text>(); text && text->IsActive()) return AsRead(*text);
  }
  throw std::runtime_error("No text is shown on " + std::string(path));
}
