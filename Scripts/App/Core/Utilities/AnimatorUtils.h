#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Math/Curve.h"

namespace AnimatorUtils {

/// The first layer's state jumps to its end, so that what is triggered next starts from there.
void FinishCurrentState(Animator& animator);

inline float GetDuration(const Curve& curve) { return curve.Length(); }
/// The curve's value at a part of its length; 0, and an error line, outside 0 to 1.
float EvaluateNormalized(const Curve& curve, float normalizedTime);

}  // namespace AnimatorUtils
