#pragma once

#include "Engine/Content/Template.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/SeasonPass/SeasonPassEventConfig.h"
#include "Scripts/SeasonPass/ShownSeason.h"

class Animator;
class CanvasGroup;
class Rectangle;
class SeasonPassLayout;
class SeasonPassPrizeComponent;

/// Tells both boxes of a level to show its current state.
struct PrizeComponentUpdatedEvent : GameEvent {
  int Level = 0;
  bool AnimateCheck = false, AnimateClaim = false;
};

/// Why a prize cannot be had yet.
ENUM(TooltipReason, NOT_QUALIFIED, NOT_ACHIEVED, NO_BADGES_EARNED)

/// A locked box was tapped.
struct SeasonPassTooltipEvent : GameEvent {
  Ref<SeasonPassPrizeComponent> Component;
  TooltipReason Reason = TooltipReason::NOT_QUALIFIED;
};

/// The box of one prize: what it holds, whether it can be claimed, and the claim itself. All that
/// it shows follows from the season and its record.
class SeasonPassPrizeComponent : public Component {
  FIELDS(Component, _padlock, _claimButton, _checkCanvasGroup, _animator, _rewardSequenceTemplate,
         _layoutHolder)
  METHODS(OnClick)

 public:
  using PrizeType = SeasonPassEventConfig::PrizeType;
  using LevelData = SeasonPassEventConfig::LevelData;

  void Init(const ShownSeason& season, int level, bool paid);
  void RefreshUi(bool animateCheck, bool animateClaim);
  virtual void OnClick();

  int LevelNumber() const { return _level; }
  const LevelData& Prize() const;
  virtual RewardMap Reward() const;
  /// What a tooltip points at.
  virtual Ref<Rectangle> GetPrizeItemRect() const;
  /// Fades the padlock after the premium pass was bought.
  virtual void PlayUnlockAnimation(float seconds);

  bool IsInFtue = false;  ///< a tutorial leads the player here

 protected:
  void OnActivated() override;

  void ShowTooltip(TooltipReason reason);
  bool IsClaimUnderWay() const;

  Ref<SceneObject> _padlock, _claimButton;
  Ref<CanvasGroup> _checkCanvasGroup;
  Ref<Animator> _animator;
  ShownSeason _season;

 private:
  bool IsLocked() const { return _paid && !_season.HasPass(); }
  bool IsClaimed() const;
  /// Whether the padlock has still to fade.
  bool IsUnlockDue() const;
  /// Whether the lock bar has still to pass the box.
  bool IsBeingReached() const;
  void ShowLayout();
  void ShowClaimed(bool animate);
  void ShowClaimable(bool animate);
  void LetFramesShine();
  void OnUpdated(const PrizeComponentUpdatedEvent& event);

  // The claim (PrizeClaims.cpp)

  void ClaimReward();
  void BuyChasePrize();
  void Grant(const RewardMap& reward);
  void ShowInPresent(const RewardMap& reward);
  void FlyToDisplay(const RewardMap& reward);
  /// What follows when the reward has been shown.
  std::function<void()> Completion();

  Asset<Template> _rewardSequenceTemplate;  // the scene in which the chase prize is put on
  Ref<SceneObject> _layoutHolder;

  int _level = 0;
  bool _paid = false;
  Ref<SeasonPassLayout> _layout;
};
