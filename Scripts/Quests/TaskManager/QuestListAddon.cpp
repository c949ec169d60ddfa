#include "Scripts/Quests/TaskManager/QuestListAddon.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/QuestGraph/QuestHandover.h"
#include "Scripts/Quests/TaskManager/TaskManagerEvents.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Items/ItemDisplayAddon.h"
#include "Scripts/UI/Kit/ProgressBarAddon.h"
#include "Scripts/UI/Tooltips/ToolTipAddon.h"

REGISTER(QuestListAddon)

using State = ListItemComponent::ListComponentState;

// Filling the list.

void QuestListAddon::Init() {
  HasNewItems = ThePlayer().PlayerSessionData().HasNewQuests;
  _allQuestIds = QuestManager::GetInProgressQuests(&_rewardProgressionData);
  _newQuestIds = QuestHandover::Session().NewlyUnlockedQuests;
  _chapterQuestJustCompleted = QuestHandover::Session().ChapterEndQuestJustCompleted;
  CheckRegion();
  ShowProgress();
  QuestHandover::Clear();
}

void QuestListAddon::OnActivated() {
  HasNewItems = false;
  ThePlayer().PlayerSessionData().HasNewQuests = false;
  if (std::exchange(_queueTransition, false)) TransitionItems();
}

/// Waits for the region's pictures, which are usually there. Before a voyage, that region is on
/// another map than the one shown.
Task<> QuestListAddon::CheckRegion() {
  Ref<GameSceneManager> scenes = GameSceneManager::Instance();
  bool isLoaded = co_await scenes->IsMaxRegionLoaded() &&
                  scenes->IsRegionloaded(RegionDataManager::Instance().CurrentRegion().get());
  _loadingMessagePanel->SetActive(!isLoaded);
  if (isLoaded) {
    Events::RemoveListener(this, &QuestListAddon::OnRegionBundleLoaded);
    RefreshList();
  } else {
    Events::AddListener(this, &QuestListAddon::OnRegionBundleLoaded);
  }
}

void QuestListAddon::OnRegionBundleLoaded(const RegionBundleLoaded&) { CheckRegion(); }

void QuestListAddon::RefreshList() {
  _isRefreshing = true;
  const PlayerSessionData& session = QuestHandover::Session();
  _justCompletedQuestId = session.JustCompletedQuestId;
  if (!_chapterQuestJustCompleted) QuestHandover::PutBackCompletedQuest(_allQuestIds);
  const RegionDataManager::Region region = RegionDataManager::Instance().CurrentRegion();
  // The map may not have loaded the pictures of a new region yet.
  ContentManager::Instance()->LoadFromResources(region->GetUIContentName(), false);
  for (const std::string& id : _allQuestIds) {
    if (!_allComps.contains(id) && region->Quests.contains(id)) AddRow(id, region->Quests.at(id));
  }
}

void QuestListAddon::AddRow(const std::string& questId, const QuestData& quest) {
  ++_pendingRows;
  UIManager::Instance()->QueueComponent<QuestListItemComponent>(
      Content(), Bind([this, questId, quest](const Row& row) {
        if (row) {
          row->Object()->MoveToBack();
          bool isNew = ListExtensions::Contains(_newQuestIds, questId);
          row->Init(questId, quest, questId == _justCompletedQuestId,
                    isNew ? State::Collapsed : State::Expanded);
          _allComps[questId] = row;
        }
        if (--_pendingRows > 0) return;
        _isRefreshing = false;
        if (std::exchange(_queueTransition, false)) TransitionItems();
      }));
}

void QuestListAddon::ShowQuestIds(bool show) {
  for (const auto& [id, row] : _allComps) row->ShowQuestId(show);
}

// Progress to the next chest.

void QuestListAddon::ShowProgress() {
  const std::string& chest = _rewardProgressionData.nextQuestRewardBundleId;
  int done = _rewardProgressionData.completedQuestsBetweenRewards;
  int open = static_cast<int>(_allQuestIds.size());
  _toolTipAddon->Init(!chest.empty());
  if (!chest.empty()) {
    _toolTipItemList->Init(chest, false);
    _progressDescriptionText->SetText(Localize("Msg_Earn_Rewards"));
    _progressBarAddon->Init(_rewardProgressionData.totalQuestsBetweenRewards, done,
                            Constants::PresentSmall);
  } else if (open > 0) {
    _progressDescriptionText->SetText("");
    _progressBarAddon->Init(open, done, "Icn_Clipboard");
  } else {
    _progressDescriptionText->SetText(Localize("Msg_More_Rewards"));
    _progressBarAddon->Init(0, 0, Constants::UnderConstruction);
  }
}

void QuestListAddon::QuestListItemPressed(const std::string& questId) {
  QuestHandover::NotePurchase(questId, _allQuestIds, _rewardProgressionData);
}

void QuestListAddon::AddOneToProgressBar() {
  if (!_rewardProgressionData.nextQuestRewardBundleId.empty())
    _progressBarAddon->TweenTo(_rewardProgressionData.completedQuestsBetweenRewards + 1);
}

void QuestListAddon::Cleanup() { _progressBarAddon->ClearParticles(); }

// Completed and new quests.

/// Waits until the rows can be seen. The player cannot tap while they move.
void QuestListAddon::TransitionItems() {
  if (_isRefreshing || !Object()->IsActive()) {
    _queueTransition = true;
    return;
  }
  auto isMissing = [this](const std::string& id) { return !_allComps.contains(id); };
  if (isMissing(_justCompletedQuestId)) _justCompletedQuestId.clear();
  std::erase_if(_newQuestIds, isMissing);
  if (_justCompletedQuestId.empty() && _newQuestIds.empty()) return;
  Events::Raise(TaskManagerInteractableEvent{.Enable = false});
  if (_justCompletedQuestId.empty())
    TransitionItemsIn();
  else
    TransitionItemsOut();
}

void QuestListAddon::TransitionItemsOut() {
  _allComps[std::exchange(_justCompletedQuestId, "")]->DelayCollapse(Bind([this] {
    if (_newQuestIds.empty())
      Events::Raise(TaskManagerInteractableEvent{.Enable = true});
    else
      TransitionItemsIn();
  }));
}

/// From the top down. The player can tap again when the last one is open.
void QuestListAddon::TransitionItemsIn() {
  std::vector<std::string> opening = std::exchange(_newQuestIds, {});
  std::ranges::reverse(opening);
  for (int order = 0; const std::string& id : opening) {
    std::function<void()> callback;
    if (id == opening.back())
      callback = [] { Events::Raise(TaskManagerInteractableEvent{.Enable = true}); };
    _allComps[id]->DelayExpand(order++, callback);
  }
}
