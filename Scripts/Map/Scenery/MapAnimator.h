#pragma once

#include "Engine/Math/Easing.h"
#include "Engine/Scene/SceneObject.h"

/// How things of the map bounce, hop, come and go.
namespace MapAnimator {

/// Does nothing while the object moves.
void Bounce(const Ref<SceneObject>& object, float scaleTime, float scaleAmount, float bounceTime,
            bool playAudio);
/// Lifts the object off the ground for a moment. Does nothing while it moves.
void Hop(const Ref<SceneObject>& object, float height, float delay);
/// Drops the object from `distance` above. Does nothing while it moves.
void Enter(const Ref<SceneObject>& object, float distance, float enterTime, Easing enterEase);
void Exit(const Ref<SceneObject>& object, float distance, float exitTime, Easing exitEase);

}  // namespace MapAnimator
