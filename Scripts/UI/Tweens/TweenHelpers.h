#pragma once

#include <functional>

#include "Engine/Animation/Motion.h"

class CanvasGroup;

/// Effects that code plays on any object.
namespace TweenHelpers {

using Target = Ref<SceneObject>;

/// Squashes it by a part of its size, stretches it, and lets it come to rest.
void SquashNStretch(const Target& object, float time, float distance,
                    std::function<void()> onComplete = {});
/// Again and again, each time by less. `onPostSquash` comes after each squash.
void MultiSquashNStretch(const Target& object, float timePer, float stretchPercent,
                         float stretchPercentDecrement, int totalSquashNStretchs,
                         std::function<void()> onComplete = {},
                         std::function<void()> onPostSquash = {});
/// With all that is on it.
Motion FadeOut(const Target& object, float time, float delay = 0,
               std::function<void()> onComplete = {});
Motion FadeIn(const Target& object, float time, float delay = 0,
              std::function<void()> onComplete = {});
/// Drifts by `direction` while it comes, stays and goes.
void FadeInAndOutDirectional(const Ref<CanvasGroup>& canvasGroup, const Vector3& direction,
                             float fadeInTime, float stayTime, float fadeOutTime);

}  // namespace TweenHelpers
