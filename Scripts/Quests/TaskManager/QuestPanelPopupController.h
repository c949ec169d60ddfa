#pragma once

#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/TaskManager/QuestPanelRow.h"
#include "Scripts/Quests/TaskManager/QuestPurchasePopup.h"

class ItemDisplayAddon;
class ProgressBarAddon;

/// The open quests without the task manager's tabs, but with the parts of longer tasks and room for
/// an advertisement. The game itself opens the task manager.
class QuestPanelPopupController : public QuestPurchasePopup {
  FIELDS(QuestPurchasePopup, _questListTransform, _progressBar, _chapterText, _underConstruction,
         _bonusTipCanvasGroup, _bonusTipText, _bonusItems)
  METHODS(OnBonusToolTip)

 public:
  void Init() override;
  /// Called when a row has begun a quest.
  void QuestCompleteInit(const std::string& questId, const Ref<SceneObject>& starTarget,
                         const Ref<Tween::TweenController>& button, const Asset<Template>& sequence,
                         int cost);
  /// Briefly shows what the chest holds.
  void OnBonusToolTip();
  void StateBehaviorOnEnter(const std::string& stringValue, Animator& animator) override;
  /// For tutorials that point at the list.
  const Ref<SceneObject>& GetQuestListObject() const { return _questListTransform; }

 protected:
  void LiftStars(bool lift) override;

 private:
  void AddRow(const std::string& questId);
  bool IsPartOfOpenTask(const std::string& questId) const;
  void SetupProgression();
  void EnterNewQuests();
  void OnRowLeft(const QuestItemExitListEvent& event);
  void RestoreInteractivity(const QuestItemRestoreInteractivity& event);

  Ref<SceneObject> _questListTransform;  // holds the rows
  Ref<ProgressBarAddon> _progressBar;    // to the next chest
  Ref<Text> _chapterText;
  Ref<SceneObject> _underConstruction;  // when no chest is ahead
  Ref<CanvasGroup> _bonusTipCanvasGroup;
  Ref<Text> _bonusTipText;
  Ref<ItemDisplayAddon> _bonusItems;

  std::vector<std::string> _inProgressQuests, _newQuestIds;
  std::vector<Ref<QuestPanelItemComponent>> _newQuests;
  QuestRewardProgressionData _rewardProgressionData;
  std::string _justCompletedQuestId;
  bool _completedQuestLeaves = false;  // its row folds away before new ones appear
};
