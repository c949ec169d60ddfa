// The meter's replay of won levels: their badges fly in, and the bar counts up, from 0 again at
// each new level.

#include "Engine/Animation/Motion.h"
#include "Engine/Input/Touch.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/Track/SeasonPassProgressLevelIcon.h"
#include "Scripts/SeasonPass/Track/SeasonPassProgressMeter.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Scrim/ScrimController.h"
#include "Scripts/UI/Tweens/TweenController.h"

Task<> SeasonPassProgressMeter::AnimateProgress() {
  _isSkipped = false;
  int taps = Input::FingerTapped().Add(Bind([this](const Finger&) { _isSkipped = true; }));
  Task<> counting = StartRoutine(&SeasonPassProgressMeter::CountAll);
  co_await Until([this, counting] { return _isSkipped || !counting.IsRunning(); });
  Input::FingerTapped().Remove(taps);
  if (!counting.IsRunning()) co_return;
  counting.Stop();
  PutAwayBadges();
  co_await ShowEnd();
}

Task<> SeasonPassProgressMeter::CountAll() {
  // Another win cannot come while this plays.
  SeasonPassSession session = SeasonPass()->Session();
  int last = _season.Data().currentLevelIndex, badges = _season.Data().badges;
  int level = session.LevelAnimationStartValue, start = session.BadgeAnimationStartValue;
  if (session.BadgeAnimationEndValue > start)
    co_await FlyBadges(session.BadgeAnimationEndValue - start);
  for (; level < last; ++level, start = 0) {
    co_await CountUp({level, start, RequiredBadges(level)});
    co_await StepUp(level + 1);
  }
  co_await CountUp({last, start, badges});
  if (IsFinal(last)) co_await _progressAnimator->PlayToEnd("Key");
}

Task<> SeasonPassProgressMeter::CountUp(Stretch stretch) {
  int required = RequiredBadges(stretch.level);
  ShowBar(stretch.from, required);
  if (stretch.to <= stretch.from) co_return;
  float share = static_cast<float>(stretch.to - stretch.from) / std::max(required, 1);
  co_await Motions::Number(Object(), stretch.from, stretch.to, _tweenTimeSeconds / 4 * share,
                           [=, this](float badges) { ShowBar(badges, required); })
      .Ease(Easing::InOutQuad);
}

Task<> SeasonPassProgressMeter::EmptyBar(int nextRequired) {
  co_await Motions::Number(Object(), _fulfillment->FillAmount(), 0, _tweenTimeSeconds / 4,
                           [=, this](float fill) {
                             if (fill < 0.5f)
                               _progressLabel->SetText(Format("0/{0}", nextRequired));
                             _fulfillment->SetFillAmount(fill);
                           })
      .Ease(Easing::InOutQuad);
}

/// The next badge moves up into the place of the one that has been reached.
Task<> SeasonPassProgressMeter::StepUp(int level) {
  Task<> emptying = StartRoutine(&SeasonPassProgressMeter::EmptyBar, RequiredBadges(level));
  co_await _progressAnimator->PlayToEnd("Pip");
  co_await emptying;
  ShowLevel(level);
  _progressAnimator->Play("Next");
}

// The badges that fly in.

Task<> SeasonPassProgressMeter::FlyBadges(int count) {
  constexpr float Small = 0.5f, Large = 2.25f, GrowSeconds = 0.75f;
  const Ref<SceneObject>& badges = _rewardTween->Object();
  Vector3 middle = GameCanvas::Instance()->GetPopupTransform(false)->Position();
  for (const Ref<SceneObject>& part : {badges, _rays}) {
    part->SetActive(true);
    part->SetPosition(middle);
  }
  _rewardTweenBadgeCount->SetText(Format("x{0}", count));
  Motions::ScaleTo(badges, {Large, Large, 1}, GrowSeconds)
      .From(Vector3{Small, Small, 1})
      .Ease(Easing::OutElastic);
  ScrimController::Instance()->PushScrimLayer({Object()});
  co_await Seconds(1);
  _rays->SetActive(false);
  bool hasLanded = false;
  _rewardTween->OverrideMoveTarget(nullptr, badges->Parent(), {});
  _rewardTween->Play(0, true, {}, [&] { hasLanded = true; });
  co_await Until([&] { return hasLanded; });
  PutAwayBadges();
}

void SeasonPassProgressMeter::PutAwayBadges() {
  if (!_rewardTween->Object()->IsOn()) return;
  AudioManager::TryPlaySound(AudioIdentifier::SEASON_PASS_COLLECT_BADGE);
  Motions::StopAllOf(_rewardTween->Object());
  _rewardTween->Object()->SetActive(false);
  _rays->SetActive(false);
  if (ScrimController::Exists()) ScrimController::Instance()->RemoveSceneObjectFromScrim(Object());
}

/// Shows the result after a tap.
Task<> SeasonPassProgressMeter::ShowEnd() {
  co_await Seconds(0.5);
  int level = _season.Data().currentLevelIndex;
  ShowBar(_season.Data().badges, RequiredBadges(level));
  ShowLevel(level);
  co_await _progressAnimator->PlayToEnd("Next");
}
