#pragma once

#include "Engine/Input/TouchTarget.h"

/// The interface targets of one finger.
class TouchedTargets {
 public:
  /// A finger that may not press can still drag.
  void Land(const Finger& finger, bool mayPress);
  void Move(const Finger& finger);
  void Leave(const Finger& finger);
  void Cancel(const Finger& finger);
  /// What the finger clicks if it leaves now. May be none.
  Ref<SceneObject> WouldClick(const Finger& finger) const;
  /// The object whose targets a finger at `point` presses. May be none.
  static Ref<SceneObject> ObjectUnder(Vector2 point);
  static void Wheel(Vector2 point, float notches);
  /// Whether a finger at `point` comes too early to mean what lies there. It then presses nothing.
  static bool IsTooEarly(Vector2 point);

 private:
  struct Target {
    Ref<Component> component;
    TouchTarget* target = nullptr;
  };
  using Call = void (TouchTarget::*)(const Finger&);
  /// From the nearest to the outermost.
  static std::vector<Target> Under(Vector2 point);
  /// Whether a tap belongs to quick taps on a control that is gone by now, not to what has taken
  /// its place.
  static bool IsLeftOver(Vector2 point);
  static void Tell(const Target& target, const char* name, Call call, const Finger& finger);
  void TellPressed(const char* name, Call call, const Finger& finger);
  void FindDragged(const Finger& finger);

  std::vector<Target> _above;    ///< all that could want a drag
  std::vector<Target> _pressed;  ///< the targets of the nearest object
  Target _dragged;
};
