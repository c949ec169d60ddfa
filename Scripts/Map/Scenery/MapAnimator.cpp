#include "Scripts/Map/Scenery/MapAnimator.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Engine/Animation/Motion.h"
#include "Scripts/App/Audio/AudioManager.h"

namespace {

constexpr float ExitDelay = 0.35f;

Motion StretchTo(const Ref<SceneObject>& object, float height, float seconds) {
  Vector3 scale = object->LocalScale();
  return Motions::ScaleTo(object, {scale.x, height, scale.z}, seconds);
}

}  // namespace

void MapAnimator::Bounce(const Ref<SceneObject>& object, float scaleTime, float scaleAmount,
                         float bounceTime, bool playAudio) {
  if (Motions::AnyOf(object)) return;
  if (playAudio) AudioManager::TryPlaySound(AudioIdentifier::PROP_INTERACT);
  float height = object->LocalScale().y;
  StretchTo(object, height * scaleAmount, scaleTime).OnEnd([=] {
    StretchTo(object, height, bounceTime).Ease(Easing::OutElastic);
  });
}

void MapAnimator::Hop(const Ref<SceneObject>& object, float height, float delay) {
  if (Motions::AnyOf(object)) return;
  const float seconds = 0.3f + 0.25f * std::sqrt(height);
  const Vector3 place = object->LocalPosition(), scale = object->LocalScale();
  Motions::Number(object, 0, 1, seconds, [=](float share) {
    constexpr float Lands = 0.65f;
    float air = std::min(share / Lands, 1.f), ground = std::max(0.f, share - Lands) / (1 - Lands);
    float stretch = 0.1f * std::sin(air * std::numbers::pi_v<float>) -
                    0.14f * std::sin(ground * std::numbers::pi_v<float>);
    object->SetLocalPosition(place + Vector3(0, height * 4 * air * (1 - air)));
    object->SetLocalScale({scale.x * (1 - stretch), scale.y * (1 + stretch), scale.z});
  }).Delay(delay);
}

void MapAnimator::Enter(const Ref<SceneObject>& object, float distance, float enterTime,
                        Easing enterEase) {
  if (Motions::AnyOf(object)) return;
  Vector3 place = object->LocalPosition();
  object->SetLocalPosition(place + Vector3(0, distance));
  Motions::FadeTo(object, 1, enterTime).From(0).Ease(enterEase);
  Motions::MoveLocalTo(object, place, enterTime).Ease(enterEase).OnEnd([object] {
    Bounce(object, 0.15f, 0.9f, 1, false);
  });
}

void MapAnimator::Exit(const Ref<SceneObject>& object, float distance, float exitTime,
                       Easing exitEase) {
  if (distance > 0) Bounce(object, 0.35f, 0.9f, 1, false);
  Vector3 place = object->LocalPosition() + Vector3(0, distance);
  Motions::FadeTo(object, 0, exitTime).Delay(ExitDelay).Ease(exitEase);
  Motions::MoveLocalTo(object, place, exitTime).Delay(ExitDelay).Ease(exitEase);
}
