#include "Scripts/App/Core/Utilities/AnimatorUtils.h"

#include "Scripts/App/Core/DebugLog.h"

void AnimatorUtils::FinishCurrentState(Animator& animator) {
  std::string state(animator.StateName());
  if (!state.empty()) animator.Play(state, 0, 1);
}

float AnimatorUtils::EvaluateNormalized(const Curve& curve, float normalizedTime) {
  if (normalizedTime >= 0 && normalizedTime <= 1)
    return curve.At(GetDuration(curve) * normalizedTime);
  DebugLog::LogError("normalized time is less than zero or greater than one");
  return 0;
}
