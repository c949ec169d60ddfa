#include "Scripts/LiveEvents/StreakLeague/AfterLevel/InfiniteStreakLeagueMultiplierTween.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"

REGISTER(InfiniteStreakLeagueMultiplierTween)

constexpr float SecondsBeforeFade = 0.5f;

void InfiniteStreakLeagueMultiplierTween::Init(int score, bool showLarge) {
  constexpr std::string_view Gold = "<material=\"{0}\">+{1}</material>";
  _text->SetText(showLarge ? Format(Gold, _goldTextMaterial.Key(), score) : Format("+{0}", score));
}

void InfiniteStreakLeagueMultiplierTween::TweenAndFade(float time, const Vector3& direction) {
  Ref<SceneObject> object = Object();
  object->Get<CanvasGroup>()->SetAlpha(1);
  _runningTweens = {
      Motions::MoveTo(object, object->Position() + direction, time).Ease(Easing::InOutQuad),
      Motions::FadeTo(object, 0, time - SecondsBeforeFade).Delay(SecondsBeforeFade)};
}

void InfiniteStreakLeagueMultiplierTween::Cancel() {
  for (Motion& motion : _runningTweens) motion.Stop();
  _runningTweens.clear();
}
