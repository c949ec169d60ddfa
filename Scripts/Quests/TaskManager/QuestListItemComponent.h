#pragma once

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Map/Regions/QuestData.h"
#include "Scripts/UI/Lists/ListItemComponent.h"
#include "Scripts/UI/Tweens/TweenController.h"

/// A quest in the task manager, with the button that buys it.
class QuestListItemComponent : public ListItemComponent {
  FIELDS(ListItemComponent, _checkAnimator, _checkDelay, _buttonTweener, _costText, _titleText,
         _questIdText, _iconImage, _starTargetTrans, _button, _canvasGroup)
  METHODS(OnQuestButtonPressed)

 public:
  /// A quest that was just completed has no button.
  void Init(const std::string& questId, const QuestData& questData, bool isJustCompleted,
            ListComponentState startState);
  void OnQuestButtonPressed();
  void ShowQuestId(bool show);

  /// Ticks the quest off first.
  void DelayCollapse(std::function<void()> callback) override;

 private:
  void PlayCheckAnim();

  Ref<Animator> _checkAnimator;
  float _checkDelay = 0.4f;  // seconds
  Ref<Tween::TweenController> _buttonTweener;
  Ref<Text> _costText, _titleText, _questIdText;
  Ref<Image> _iconImage;
  Ref<SceneObject> _starTargetTrans;
  Ref<Button> _button;
  Ref<CanvasGroup> _canvasGroup;

  std::string _questId;
  int _energyCost = 0;
};
