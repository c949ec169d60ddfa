#include "Scripts/Quests/TaskManager/QuestPanelPopupController.h"

#include <algorithm>
#include <cctype>
#include <ranges>

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/QuestGraph/QuestHandover.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Items/ItemDisplayAddon.h"
#include "Scripts/UI/Kit/ProgressBarAddon.h"

REGISTER(QuestPanelPopupController)

using ListExtensions::Contains;

constexpr float TipFadeSeconds = 0.3f, SecondsBetweenRows = 0.3f;

// Opening.

void QuestPanelPopupController::Init() {
  _inProgressQuests = QuestManager::GetInProgressQuests(&_rewardProgressionData);
  const PlayerSessionData& session = QuestHandover::Session();
  _newQuestIds = session.NewlyUnlockedQuests;
  _justCompletedQuestId = session.JustCompletedQuestId;
  bool isPart = IsPartOfOpenTask(_justCompletedQuestId);
  bool hasOwnRow = !session.ChapterEndQuestJustCompleted && !isPart;
  _completedQuestLeaves = !_justCompletedQuestId.empty() && (hasOwnRow || isPart);
  if (hasOwnRow) QuestHandover::PutBackCompletedQuest(_inProgressQuests);
  for (const std::string& id : _inProgressQuests) AddRow(id);
  Events::AddListener(this, &QuestPanelPopupController::RestoreInteractivity);
  Events::AddListener(this, &QuestPanelPopupController::OnRowLeft);
  QuestHandover::Clear();

  _bonusTipCanvasGroup->SetAlpha(0);
  QuestPurchasePopup::Init();
  Group()->SetTakesTouches(_newQuestIds.empty() && !_completedQuestLeaves);
  SetupProgression();
}

/// If so, the next part takes its place in the list.
bool QuestPanelPopupController::IsPartOfOpenTask(const std::string& questId) const {
  const auto& quests = RegionDataManager::Instance().CurrentRegion()->Quests;
  return std::ranges::any_of(_inProgressQuests, [&](const std::string& open) {
    return Contains(quests.at(open).MultiParts, questId);
  });
}

void QuestPanelPopupController::AddRow(const std::string& questId) {
  using StartState = QuestPanelRow::StartState;
  UIManager::Instance()->AddComponent<QuestPanelItemComponent>(
      _questListTransform, Bind([this, questId](const Ref<QuestPanelItemComponent>& row) {
        if (!row) return;
        bool isNew = Contains(_newQuestIds, questId);
        if (isNew) _newQuests.push_back(row);
        row->Init(questId, this, _justCompletedQuestId,
                  isNew ? StartState::Collapsed : StartState::Expanded);
      }),
      {.setAsFirstSibling = true});
}

void QuestPanelPopupController::LiftStars(bool lift) {
  if (Ref<MapHUD> display = UIManager::Instance()->MapHUD())
    display->ScrimTopBar(lift, false, true, !lift, lift ? Object() : nullptr);
}

// The chest.

void QuestPanelPopupController::SetupProgression() {
  const std::string& chest = _rewardProgressionData.nextQuestRewardBundleId;
  bool isAhead = !chest.empty();
  _bonusTipText->SetText(Localize(isAhead ? "Msg_Earn_Rewards" : "Msg_More_Rewards"));
  _bonusItems->Object()->SetActive(isAhead);
  _chapterText->Object()->SetActive(isAhead);
  _underConstruction->SetActive(!isAhead);
  _progressBar->Init(_rewardProgressionData.totalQuestsBetweenRewards,
                     _rewardProgressionData.completedQuestsBetweenRewards, Constants::PresentSmall);
  if (!isAhead) return;
  std::string number;  // a chest's id contains its chapter's number
  std::ranges::copy_if(chest, std::back_inserter(number),
                       [](unsigned char c) { return std::isdigit(c); });
  _chapterText->SetText(Localize("Msg_Chapter_Number", number));
  _bonusItems->Init(chest, true);
}

void QuestPanelPopupController::OnBonusToolTip() {
  Ref<SceneObject> tip = _bonusTipCanvasGroup->Object();
  if (_bonusTipCanvasGroup->Alpha() > 0 || Motions::AnyOf(tip)) return;
  Motions::FadeTo(tip, 1, TipFadeSeconds);
  Motions::FadeTo(tip, 0, TipFadeSeconds).Delay(Constants::RewardToolTipDuration);
}

// Rows that enter and leave.

void QuestPanelPopupController::StateBehaviorOnEnter(const std::string& stringValue, Animator&) {
  if (stringValue != "Idle") return;
  if (_completedQuestLeaves || _justCompletedQuestId.empty())
    Events::Raise(StartQuestItemTransitionsEvent());
  else
    EnterNewQuests();
}

void QuestPanelPopupController::OnRowLeft(const QuestItemExitListEvent& event) {
  EnterNewQuests();
  std::erase(_inProgressQuests, event.QuestId);
}

void QuestPanelPopupController::EnterNewQuests() {
  if (_newQuests.empty()) return Group()->SetTakesTouches(true);
  for (int i = static_cast<int>(_newQuests.size()) - 1, order = 0; i >= 0; --i)
    _newQuests[i]->EnterList(SecondsBetweenRows * static_cast<float>(order++), i);
}

void QuestPanelPopupController::RestoreInteractivity(const QuestItemRestoreInteractivity& event) {
  if (event.Force || _newQuests.empty()) Group()->SetTakesTouches(true);
}

// Buying.

void QuestPanelPopupController::QuestCompleteInit(const std::string& questId,
                                                  const Ref<SceneObject>& starTarget,
                                                  const Ref<Tween::TweenController>& button,
                                                  const Asset<Template>& sequence, int cost) {
  Group()->SetTakesTouches(false);
  QuestHandover::NotePurchase(questId, _inProgressQuests, _rewardProgressionData);
  if (cost > 0 && !_rewardProgressionData.nextQuestRewardBundleId.empty())
    _progressBar->TweenTo(_rewardProgressionData.completedQuestsBetweenRewards + 1);
  Pay(sequence, cost, starTarget, button);
}
