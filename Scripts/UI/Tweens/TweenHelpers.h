#pragma once

#include <functional>

#include "Engine/Animation/Motion.h"

class CanvasGroup;

/// Effects that code plays on any object.
namespace TweenHelpers {

using Target = Ref<SceneObject>;

/// Squashes an object by a part of its size, stretches it, and lets it come to rest.
void SquashNStretch(const Target& object, float time, float distance,
                    std::function<void()> onComplete = {});
/// Repeats the squash, each time by less. `onPostSquash` is called after each one.
void MultiSquashNStretch(const Target& object, float timePer, float stretchPercent,
                         float stretchPercentDecrement, int totalSquashNStretchs,
                         std::function<void()> onComplete = {},
                         std::function<void()> onPostSquash = {});
/// Fades an object with all its children.
Motion FadeOut(const Target& object, float time, float delay = 0,
               std::function<void()> onComplete = {});
Motion FadeIn(const Target& object, float time, float delay = 0,
              std::function<void()> onComplete = {});
/// The element drifts by `direction` while it fades in, stays and fades out.
void FadeInAndOutDirectional(const Ref<CanvasGroup>& canvasGroup, const Vector3& direction,
                             float fadeInTime, float stayTime, float fadeOutTime);

}  // namespace TweenHelpers
