/*
 * Turns a written spot, either a point or an object's path, into a screen position and lets a
 * finger or mouse act there. Aim is the usual way in: it takes a point as it is, but for a path
 * asks Reach again and again until the object can be touched and lies still. Reach reports failure
 * by throwing, and Aim turns that into the reason for waiting on. "press" leaves the finger down
 * for "move" and "release".
 */
#include <stdexcept>

#include "Engine/App/Device.h"
#include "Engine/Input/MouseHand.h"
#include "Engine/Input/TouchedTargets.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Elements.h"
#include "Tools/look/Sight.h"
#include "Tools/look/Visit.h"

namespace {

// "120,45" is a point; "120" lacks the comma, and a minus sign or a letter makes it a path.
bool IsPoint(const Argument& spot) {
  return spot.text.find_first_not_of("0123456789,.") == std::string::npos &&
         spot.text.find(',') != std::string::npos;
}

/// Points count from the upper left, as in a picture.
Vector2 PointOf(const Argument& spot) {
  // The engine counts y from below: on a screen 600 high, "100,50" becomes 100,550. Negative
  // numbers never get here from Aim, as IsPoint turns them away.
  Vector2 screen = Device::ScreenSize(), point = spot.Pair();
  if (point.x >= screen.x || point.y >= screen.y) spot.Refuse("off the screen");
  return {point.x, screen.y - point.y};
}

// A way has no origin, so turning the sign of y is enough: "10,30" becomes 10,-30.
Vector2 WayOf(const Argument& way) { return {way.Pair().x, -way.Pair().y}; }

/// Where to touch the first such object that can be touched.
Vector2 Reach(const std::string& path, bool mustBeOn) {
  std::string obstacle;
  for (const Ref<SceneObject>& object : Sight::Find(path)) {
    // Caught for each object, so that one that cannot be touched does not keep a later match from
    // being tried.
    try {
      Vector2 point = Fingertip::Spot(object).Pixels();
      Ref<Control> control = object->GetAbove<Control>();
      // An object with no Control passes, as there is nothing to be switched off.
      if (!mustBeOn || !control || control->IsInteractable()) return point;
      obstacle = path + " is switched off";
    } catch (const std::runtime_error& error) {
      obstacle = error.what();
    }
  }
  // The reason kept is that of the last match that failed.
  if (!obstacle.empty()) throw std::runtime_error(obstacle);
  Fingertip::Spot(path).Pixels();  // mostly throws the reason
  throw std::runtime_error(path + " cannot be seen");
}

/// Waits, as a player does, until an object can be touched and has stopped flying in.
Vector2 Aim(Visit& visit, const Argument& spot, bool mustBeOn = true) {
  // A point has nothing to wait for, so it is used at once.
  if (IsPoint(spot)) return PointOf(spot);
  constexpr float MostPixelsAFrame = 3;
  std::optional<Vector2> point;
  visit.Await([&]() -> std::string {
    // Emptying point first means that a failed try also forgets the former place, and the object
    // must then be found twice in a row again.
    std::optional<Vector2> former = std::exchange(point, std::nullopt);
    try {
      point = Reach(spot.text, mustBeOn);
    } catch (const std::runtime_error& error) {
      return error.what();
    }
    // The first sighting never suffices. Seen at x 100, 140 and 142, an object is moving at the
    // second try (40 pixels) and at rest at the third (2).
    if (!former || Distance(*former, *point) > MostPixelsAFrame)
      return spot.text + " does not come to rest";
    return TouchedTargets::IsTooEarly(*point) ? spot.text + " has just come" : "";
  });
  return *point;
}

/// Near the lower edge of an object that stands still, whatever lies there.
Vector2 FootOf(Visit& visit, const Argument& spot) {
  // Called for its wait; the point it returns is not used.
  Aim(visit, spot);
  const SceneObject& object = *Sight::Find(spot.text).front();
  const Rect area = object.Get<Rectangle>()->Area();
  // A tenth of the height above the lower edge: with y 200 and height 50, that is 205, before the
  // change to screen coordinates.
  return Elements::ToScreen(object, {area.Center().x, area.y + area.height / 10});
}

// Commands that pass false to Aim also work on a control that is switched off. "hit" bypasses Aim
// altogether, so it neither waits nor checks for that.
const Words touchWords(
    "Fingers and keys; a finger waits until its object can be touched",
    {
        {"tap SPOT", "", [](Visit& v, Arguments a) { v.Finger().Tap(Aim(v, a[0])); }},
        {"tap foot SPOT", "near its lower edge",
         [](Visit& v, Arguments a) { v.Finger().Tap(FootOf(v, a[0])); }},
        {"hit OBJECT", "a tap at its place at once, where a player who means it would wait",
         [](Visit& v, Arguments a) { v.Finger().Tap(Fingertip::Spot(a[0].text).Pixels()); }},
        {"hammer SPOT", "ten taps at its place, one right after another, whatever comes there",
         [](Visit& v, Arguments a) {
           // Aimed once, before the first tap, so all ten land on the same place even if the
           // object moves or goes away.
           const Vector2 place = Aim(v, a[0]);
           for (int taps = 0; taps < 10; ++taps) v.Finger().Tap(place);
         }},
        {"press SPOT", "the finger stays there; also on what is switched off",
         [](Visit& v, Arguments a) { v.Finger().Land(Aim(v, a[0], false)); }},
        {"move X,Y", "the finger that stays, by pixels right and down",
         [](Visit& v, Arguments a) { v.Finger().MoveBy(WayOf(a[0]), 0.2); }},
        {"release", "", [](Visit& v, Arguments) { v.Finger().Leave(); }},
        {"drag SPOT X,Y", "press, move and release",
         [](Visit& v, Arguments a) { v.Finger().Drag(Aim(v, a[0], false), WayOf(a[1])); }},
        {"wheel SPOT NOTCHES", "away from the player",
         [](Visit& v, Arguments a) { v.Finger().Turn(Aim(v, a[0], false), a[1].Number()); }},
        {"point SPOT", "the mouse goes there, without a press",
         [](Visit& v, Arguments a) { MouseHand(v.GetEngine()).Point(Aim(v, a[0], false)); }},
        {"rightclick SPOT", "",
         [](Visit& v, Arguments a) { MouseHand(v.GetEngine()).RightClick(Aim(v, a[0], false)); }},
        {"middleclick SPOT", "",
         [](Visit& v, Arguments a) { MouseHand(v.GetEngine()).MiddleClick(Aim(v, a[0], false)); }},
        {"key NAME", "Escape (the back key), A, F1, Left",
         [](Visit& v, Arguments a) { v.Finger().Press(a[0].text); }},
        {"choose SPOT OPTION", "of a drop-down list",
         [](Visit& v, Arguments a) { v.Finger().Choose(Aim(v, a[0]), a[1].text); }},
        {"type TEXT", "", [](Visit& v, Arguments a) { v.Finger().Type(a[0].text); }},
    });

}  // namespace
