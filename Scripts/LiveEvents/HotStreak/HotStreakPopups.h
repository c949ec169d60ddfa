#pragma once

#include <vector>

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/UI/Framework/PopupController.h"

class CustomTimer;
class GrowingStack;
class HotStreakEventManager;
class Text;

/// What both popups of the hot streak share: how it works, how long it runs, and the way on.
class HotStreakPopup : public PopupController {
  FIELDS(PopupController, _timer, _messageText, _stageHighlights, _stack)
  METHODS(OnContinue, OpenRules)

 public:
  /// Into the next level, or to the quest that opens the event.
  void OnContinue();
  void OpenRules();

 protected:
  static Ref<HotStreakEventManager> Streak();
  void ShowMessage();
  void StartTimer();
  /// The part of the stack that belongs to the tier may be still to come.
  void ShowTier(int tier, bool isOpen);

 private:
  Ref<CustomTimer> _timer;
  Ref<Text> _messageText;
  std::vector<Ref<SceneObject>> _stageHighlights;  // one for each tier
  Ref<GrowingStack> _stack;
};

/// Shows three tiers beside a stack of pancakes.
class HotStreakEventPopupController : public HotStreakPopup {
  FIELDS(HotStreakPopup, _rewardStages, _progressFill, _progressFillPositions,
         _progressArrowRectTrans, _progressArrowYPositions)

 public:
  void Init() override;

 private:
  void ShowProgress(int tier);

  // One for each tier.
  std::vector<std::vector<Ref<Image>>> _rewardStages;
  std::vector<float> _progressFillPositions, _progressArrowYPositions;
  Ref<Image> _progressFill;
  Ref<Rectangle> _progressArrowRectTrans;
};

/// Shows five tiers and a bell jar. It opens for a tier that the player has just reached, once.
class HotStreak5LevelsEventPopupController : public HotStreakPopup {
  FIELDS(HotStreakPopup, layoutHolders, _stagesAnimator)

 public:
  void Init() override { StartRoutine(&HotStreak5LevelsEventPopupController::SetUp); }

 private:
  Task<> SetUp();

  std::vector<Ref<SceneObject>> layoutHolders;
  Ref<Animator> _stagesAnimator;
};

/// Explains in three steps how a streak grows and ends.
class HotStreakRulesPopupController : public PopupController {
  FIELDS(PopupController)
  METHODS(OnContinue)

 public:
  void OnContinue() { ClosePopup(); }
};
