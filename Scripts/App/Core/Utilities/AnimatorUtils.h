#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Math/Curve.h"

namespace AnimatorUtils {

/// Jumps to the end of the first layer's state, so that the next trigger starts from there.
void FinishCurrentState(Animator& animator);

inline float GetDuration(const Curve& curve) { return curve.Length(); }
/// The curve's value at a share of its length. Logs an error and returns 0 outside 0 to 1.
float EvaluateNormalized(const Curve& curve, float normalizedTime);

}  // namespace AnimatorUtils
