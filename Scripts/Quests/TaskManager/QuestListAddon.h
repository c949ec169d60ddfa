#pragma once

#include <map>
#include <string>
#include <vector>

#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/TaskManager/QuestListItemComponent.h"
#include "Scripts/UI/Lists/ListAddon.h"

class ItemDisplayAddon;
class ProgressBarAddon;
class ToolTipAddon;
struct RegionBundleLoaded;

/// The open quests of the player's region, and the progress to the next chest. First ticks off and
/// folds away a quest that was just completed, then unfolds the new ones.
class QuestListAddon : public ListAddon {
  FIELDS(ListAddon, _progressBarAddon, _progressDescriptionText, _toolTipAddon, _toolTipItemList,
         _loadingMessagePanel)

 public:
  void Init() override;
  void RefreshList() override;
  /// Folds away the completed quest and unfolds the new ones.
  void TransitionItems();
  int ItemCount() const { return static_cast<int>(_allComps.size()); }
  void ShowQuestIds(bool show);

  // Called when the player buys a quest.
  void QuestListItemPressed(const std::string& questId);
  void AddOneToProgressBar();

  void Cleanup();

 protected:
  void OnActivated() override;

 private:
  using Row = Ref<QuestListItemComponent>;

  Task<> CheckRegion();
  void OnRegionBundleLoaded(const RegionBundleLoaded& event);
  void ShowProgress();
  void AddRow(const std::string& questId, const QuestData& quest);
  void TransitionItemsOut();
  void TransitionItemsIn();

  Ref<ProgressBarAddon> _progressBarAddon;
  Ref<Text> _progressDescriptionText;
  Ref<ToolTipAddon> _toolTipAddon;
  Ref<ItemDisplayAddon> _toolTipItemList;  // what the chest holds
  Ref<SceneObject> _loadingMessagePanel;

  std::map<std::string, Row> _allComps;
  int _pendingRows = 0;
  std::vector<std::string> _allQuestIds, _newQuestIds;
  std::string _justCompletedQuestId;  // shown once more
  bool _chapterQuestJustCompleted = false;
  QuestRewardProgressionData _rewardProgressionData;
};
