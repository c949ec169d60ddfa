#include "Scripts/UI/Tweens/TweenHelpers.h"

#include <algorithm>

#include "Engine/Interface/Canvas.h"

namespace {

using Call = std::function<void()>;

void AddSquash(MotionSequence& sequence, const Ref<SceneObject>& object, float time, float distance,
               const Call& onPostSquash) {
  auto scale = [object](float x, float y, float seconds, Easing easing) {
    return [=] { return Motions::ScaleTo(object, {x, y, 1}, seconds).Ease(easing); };
  };
  sequence.Then(scale(1 + distance, 1 - distance, time / 2, Easing::OutQuad));
  if (onPostSquash) sequence.Call(onPostSquash);
  sequence.Then(scale(1 - distance / 2, 1 + distance / 2, time / 2, Easing::InQuad));
  sequence.Then(scale(1, 1, time / 5, Easing::Linear));
}

Motion Fade(const Ref<SceneObject>& object, float from, float to, float time, float delay,
            Call onComplete) {
  Ref<CanvasGroup> group = object->Get<CanvasGroup>(), added;
  if (!group) {
    group = added = object->Add<CanvasGroup>();
    group->SetAlpha(from);
  }
  return Motions::FadeTo(object, to, time).Delay(delay).OnEnd([=] {
    if (onComplete) onComplete();
    if (added) added->RemoveComponent();
  });
}

}  // namespace

void TweenHelpers::SquashNStretch(const Target& object, float time, float distance,
                                  Call onComplete) {
  MultiSquashNStretch(object, time, distance, 0, 1, std::move(onComplete));
}

void TweenHelpers::MultiSquashNStretch(const Target& object, float timePer, float stretchPercent,
                                       float stretchPercentDecrement, int totalSquashNStretchs,
                                       Call onComplete, Call onPostSquash) {
  MotionSequence sequence;
  for (int i = 0; i < totalSquashNStretchs; ++i) {
    float distance = stretchPercent - static_cast<float>(i) * stretchPercentDecrement;
    AddSquash(sequence, object, timePer, std::max(distance, 0.0f), onPostSquash);
  }
  if (onComplete) sequence.Call(std::move(onComplete));
  sequence.Run(object);
}

Motion TweenHelpers::FadeOut(const Target& object, float time, float delay, Call onComplete) {
  return Fade(object, 1, 0, time, delay, std::move(onComplete));
}

Motion TweenHelpers::FadeIn(const Target& object, float time, float delay, Call onComplete) {
  return Fade(object, 0, 1, time, delay, std::move(onComplete));
}

void TweenHelpers::FadeInAndOutDirectional(const Ref<CanvasGroup>& canvasGroup,
                                           const Vector3& direction, float fadeInTime,
                                           float stayTime, float fadeOutTime) {
  constexpr float DriftTime = 1.2f;
  Ref<SceneObject> object = canvasGroup->Object();
  Motions::MoveTo(object, object->Position() + direction, DriftTime).Ease(Easing::InSine);
  MotionSequence()
      .Then([=] { return Motions::FadeTo(object, 1, fadeInTime); })
      .Then([=] {
        return Motions::FadeTo(object, 0, fadeOutTime + stayTime * 0.25f).Delay(stayTime * 0.75f);
      })
      .Run(object);
}
