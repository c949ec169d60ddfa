#pragma once

#include "Engine/Input/Touch.h"

/// Interface of components that react to fingers. The topmost element under a finger that takes
/// touches decides: the nearest object on or above it that has active targets is told of the
/// finger, until it leaves. Each `OnFingerDown` is followed by one `OnFingerUp` or
/// `OnFingerCancel`, unless the target is destroyed or hidden.
class TouchTarget {
 public:
  virtual ~TouchTarget() = default;
  /// A finger landed on this object or below it, whichever target it belongs to.
  virtual void OnFingerWithin(const Finger&) {}
  virtual void OnFingerDown(const Finger&) {}
  virtual void OnFingerUp(const Finger&) {}
  virtual void OnFingerClick(const Finger&) {}  ///< left over it without a drag; after `OnFingerUp`
  /// A drag goes to the nearest target that wants it; the others get `OnFingerCancel`. After the
  /// finger has strayed, called at each move until a target takes the drag.
  virtual bool WantsDrag(const Finger&) const { return false; }
  virtual void OnDragStart(const Finger&) {}
  virtual void OnDrag(const Finger&) {}
  virtual void OnDragEnd(const Finger&) {}
  virtual void OnFingerCancel(const Finger&) {}
  /// The mouse's wheel was turned over this object, in notches away from the player. False leaves
  /// that to the targets above.
  virtual bool OnWheel(float notches) { return false; }
};
