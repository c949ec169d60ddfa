#pragma once

#include <vector>

#include "Engine/Animation/Animator.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/UI/Framework/PopupController.h"

class CustomTimer;
class GrowingStack;
class HotStreakEventManager;
class Text;

/// The base of both popups of the hot streak: the rules, the time left, and the button to go on.
class HotStreakPopup : public PopupController {
  FIELDS(PopupController, _timer, _messageText, _stageHighlights, _stack)
  METHODS(OnContinue, OpenRules)

 public:
  /// Leads into the next level, or to the quest that unlocks the event.
  void OnContinue();
  void OpenRules();

 protected:
  static Ref<HotStreakEventManager> Streak();
  void ShowMessage();
  void StartTimer();
  /// Without `isOpen`, the tier's part of the stack is still to come.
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

  // The lists have an entry for each tier.
  std::vector<std::vector<Ref<Image>>> _rewardStages;
  std::vector<float> _progressFillPositions, _progressArrowYPositions;
  Ref<Image> _progressFill;
  Ref<Rectangle> _progressArrowRectTrans;
};

/// Shows five tiers and a bell jar, which opens once for each new tier.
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
