#pragma once

#include <vector>

#include "Engine/Math/Curve.h"
#include "Engine/Scene/SceneObject.h"

/// Lets the pieces of a decoration leave one after another.
class ExitAnimationGroup : public Component {
  FIELDS(Component, _animationPivots, exitDelay, distance, exitCurve, mainVFXDelay)

 public:
  void Exit() { StartRoutine(&ExitAnimationGroup::LetPiecesLeave); }
  float MainVFXDelay() const { return mainVFXDelay; }
  /// Hides the decoration's main effect for `MainVFXDelay` seconds.
  Task<> DelayMainEffect(Ref<SceneObject> vfxParent);

 private:
  Task<> LetPiecesLeave();

  std::vector<Ref<SceneObject>> _animationPivots;
  float exitDelay = 0;     // seconds after the first piece
  float distance = 1.25f;  // how far each goes
  Curve exitCurve;         // multiplies the delay after each piece, by how many have left
  float mainVFXDelay = 0;
};
