#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Text.h"
#include "Scripts/SeasonPass/ShownSeason.h"

class SeasonPassProgressLevelIcon;
namespace Tween {
class TweenController;
}
struct MegaPrizeClaimCompletedEvent;

/// The player's progress to the next level of the season, and whether badges count more now.
/// Replays what won levels brought; a tap anywhere skips that.
class SeasonPassProgressMeter : public Component {
  FIELDS(Component, _fulfillment, _progressLabel, _progressIconPrevLevel, _progressIconNextLevel,
         _megaPrize, _progressAnimator, _doubleBadge, _doubleBadgeMultiplier, _doubleBadgeTimer,
         _rewardTween, _rays, _rewardTweenBadgeCount, _tweenTimeSeconds)
  METHODS(OnProgressMeterTapped)

 public:
  /// Shows the current state, or the one before the replay.
  void Init(const ShownSeason& season);
  /// Ends when all has been shown or skipped.
  Task<> AnimateProgress();
  void OnProgressMeterTapped();

 protected:
  void OnActivated() override;

 private:
  /// One level's part of the replay.
  struct Stretch {
    int level = 0, from = 0, to = 0;
  };

  int RequiredBadges(int level) const;
  bool IsFinal(int level) const;
  void ShowBar(float badges, int required);
  void ShowLevel(int level);

  // The replay (MeterReplay.cpp)

  Task<> CountAll();
  Task<> CountUp(Stretch stretch);
  Task<> EmptyBar(int nextRequired);
  Task<> StepUp(int level);
  Task<> FlyBadges(int count);
  void PutAwayBadges();
  Task<> ShowEnd();

  void OnMegaPrizeClaimed(const MegaPrizeClaimCompletedEvent& event);
  Task<> ShowDoubleBadges();

  Ref<Image> _fulfillment;
  Ref<Text> _progressLabel;
  Ref<SeasonPassProgressLevelIcon> _progressIconPrevLevel;  // the level to which the bar leads
  Ref<SeasonPassProgressLevelIcon> _progressIconNextLevel;  // the level after the bar's
  Ref<SceneObject> _megaPrize;                              // a key, on the last level
  Ref<Animator> _progressAnimator;
  Ref<SceneObject> _doubleBadge;
  Ref<Text> _doubleBadgeMultiplier, _doubleBadgeTimer;
  Ref<Tween::TweenController> _rewardTween;  // the badges that fly in
  Ref<SceneObject> _rays;
  Ref<Text> _rewardTweenBadgeCount;
  float _tweenTimeSeconds = 0.5f;  // four times the time of a whole bar

  ShownSeason _season;
  bool _isSkipped = false;
};
