#pragma once

#include "Engine/Input/Touch.h"

/// What interface components offer that react to fingers. The topmost element under a finger that
/// takes touches decides; the nearest object above it that has active targets hears of it, from the
/// landing to the leaving. Each `OnFingerDown` is followed by one `OnFingerUp` or `OnFingerCancel`,
/// unless the target goes or is hidden.
class TouchTarget {
 public:
  virtual ~TouchTarget() = default;
  /// Landed on it or on something below it, whoever is the target.
  virtual void OnFingerWithin(const Finger&) {}
  virtual void OnFingerDown(const Finger&) {}
  virtual void OnFingerUp(const Finger&) {}
  virtual void OnFingerClick(const Finger&) {}  ///< left over it, without a drag; after the up
  /// A drag goes to the nearest target that wants it; the others hear `OnFingerCancel`. Asked from
  /// the moment when the finger has strayed, until somebody takes it.
  virtual bool WantsDrag(const Finger&) const { return false; }
  virtual void OnDragStart(const Finger&) {}
  virtual void OnDrag(const Finger&) {}
  virtual void OnDragEnd(const Finger&) {}
  virtual void OnFingerCancel(const Finger&) {}
  /// The mouse's wheel over it, in notches away from the player; false leaves it to those above.
  virtual bool OnWheel(float notches) { return false; }
};
