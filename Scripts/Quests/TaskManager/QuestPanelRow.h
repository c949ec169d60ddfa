#pragma once

#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/ComponentController.h"
#include "Scripts/UI/Tweens/TweenController.h"

class QuestPanelPopupController;

// Events between the quest panel and its rows.

/// The panel is open: rows of new and completed quests may move.
struct StartQuestItemTransitionsEvent : GameEvent {};
struct QuestItemExitListEvent : GameEvent {
  std::string QuestId;
};
/// Lets the player tap again; without `Force`, only if there are no new quests.
struct QuestItemRestoreInteractivity : GameEvent {
  bool Force = false;
};

/// Base of the quest panel's rows, which enter and leave the list.
class QuestPanelRow : public ComponentController {
  FIELDS(ComponentController, _animator, _componentTweener)

 public:
  enum class StartState { Collapsed, Expanded };

  void StateBehaviorOnEnter(const std::string& stringValue, Animator& animator) override;
  void StateBehaviorOnExit(const std::string& stringValue, Animator& animator) override;

 protected:
  void SetStartState(StartState state);
  bool StartsCollapsed() const { return _startState == StartState::Collapsed; }
  void Enter(float delay, std::function<void()> onEntered);
  /// Folds the row once it is out of sight.
  void Exit(std::function<void()> onGone);

 private:
  StartState _startState = StartState::Expanded;
  Ref<Animator> _animator;
  Ref<Tween::TweenController> _componentTweener;
};

/// A quest in the panel, with the progress of the longer task that it is part of, if any.
class QuestPanelItemComponent : public QuestPanelRow {
  FIELDS(QuestPanelRow, _questTitle, _questEnergyCost, _questImage, _button, _multiPartGroup,
         _multiPartSlots, _multiPartCheckmarks, _multiPartText, _starTargetTrans, _bigCheckAnimator,
         _buttonTweener, _multiPartTextTweener, _multiCheckTweeners)
  METHODS(CompleteQuest)

 public:
  /// `justCompletedQuestId` is empty if no quest was completed since the last list.
  void Init(const std::string& questId, const Ref<QuestPanelPopupController>& parent,
            const std::string& justCompletedQuestId, StartState startState);
  /// Called by the button: buys the quest.
  void CompleteQuest();
  void EnterList(float delay, int index);

 private:
  bool Leaves() const;
  void RefreshMultiPartProgress();
  void ShowPartsDone(int count);
  void TransitionQuestItem(const StartQuestItemTransitionsEvent& event);
  void CheckPart();
  void ExitList(bool bigCheck);
  void BigCheckAnim();

  Ref<Text> _questTitle, _questEnergyCost;
  Ref<Image> _questImage;
  Ref<Button> _button;
  Ref<SceneObject> _multiPartGroup;
  std::vector<Ref<SceneObject>> _multiPartSlots, _multiPartCheckmarks;  // one for each part
  Ref<Text> _multiPartText;
  Ref<SceneObject> _starTargetTrans;
  Ref<Animator> _bigCheckAnimator;
  Ref<Tween::TweenController> _buttonTweener, _multiPartTextTweener;
  std::vector<Ref<Tween::TweenController>> _multiCheckTweeners;

  std::string _questId, _justCompletedQuestId;
  int _energyCost = 0;
  std::vector<std::string> _parts;
  int _multiQuestCompletedIdx = -1;  // the part that was just completed, or -1
  Ref<QuestPanelPopupController> _parentPopupController;
};

/// Offers an advertisement in the quest panel.
class QuestPanelAdComponent : public QuestPanelRow {
  FIELDS(QuestPanelRow, _title, _image)
  METHODS(OnWatchAds)

 public:
  void Init(const std::string& description, StartState startState);
  void ExitList();
  void OnWatchAds();

 private:
  Ref<Text> _title;
  Ref<Image> _image;
};
