#pragma once

#include "Engine/Math/Easing.h"
#include "Engine/Scene/SceneObject.h"

/// How things of the map give way, come and go.
namespace MapAnimator {

/// Not while anything else moves the object.
void Bounce(const Ref<SceneObject>& object, float scaleTime, float scaleAmount, float bounceTime,
            bool playAudio);
/// Leaves the ground for a moment: the delay and the height say how it was shaken. Not while
/// anything else moves the object.
void Hop(const Ref<SceneObject>& object, float height, float delay);
/// Comes down from `distance` above. Not while anything else moves the object.
void Enter(const Ref<SceneObject>& object, float distance, float enterTime, Easing enterEase);
void Exit(const Ref<SceneObject>& object, float distance, float exitTime, Easing exitEase);

}  // namespace MapAnimator
