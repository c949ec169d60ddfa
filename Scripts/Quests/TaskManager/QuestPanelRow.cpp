#include "Scripts/Quests/TaskManager/QuestPanelRow.h"

#include <algorithm>

#include "Engine/Animation/Animator.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/TaskManager/QuestPanelPopupController.h"
#include "Scripts/Quests/TaskManager/QuestPicture.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Store/Ads/AdsManager.h"
#include "Scripts/UI/Framework/LayoutHelpers.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Popups/NotEnoughStarsPopupController.h"

REGISTER(QuestPanelRow)
REGISTER(QuestPanelItemComponent)
REGISTER(QuestPanelAdComponent)

namespace {

constexpr float SecondsToBigCheck = 0.4f, SecondsToSwish = 1.8f;

int IndexOf(const std::vector<std::string>& list, const std::string& id) {
  auto found = std::ranges::find(list, id);
  return found == list.end() ? -1 : static_cast<int>(found - list.begin());
}

}  // namespace

// All rows.

void QuestPanelRow::SetStartState(StartState state) {
  _startState = state;
  _animator->SetTrigger(StartsCollapsed() ? "Collapsed" : "Expanded");
  _componentTweener->Object()->SetLocalScale(StartsCollapsed() ? Vector3() : Vector3(1, 1, 1));
}

void QuestPanelRow::Enter(float delay, std::function<void()> onEntered) {
  _componentTweener->Play(
      "Enter", true, [this] { _animator->SetTrigger("Expand"); }, std::move(onEntered), {}, delay);
}

void QuestPanelRow::Exit(std::function<void()> onGone) {
  AudioManager::TryPlaySound(AudioIdentifier::BANNER_TRANSITION_SOUND, SecondsToSwish);
  _componentTweener->Play("Exit", true, {}, [this, onGone] {
    _animator->SetTrigger("Collapse");
    if (onGone) onGone();
  });
}

void QuestPanelRow::StateBehaviorOnEnter(const std::string& stringValue, Animator&) {
  if (stringValue == "Collapse" || stringValue == "Expand")
    Events::Raise(ForceRebuildRectTransEvent{{}, true});
}

void QuestPanelRow::StateBehaviorOnExit(const std::string& stringValue, Animator&) {
  if (stringValue == "Collapse") Events::Raise(QuestItemRestoreInteractivity());
  if (stringValue == "Collapse" || stringValue == "Expand")
    Events::Raise(ForceRebuildRectTransEvent{{}, false});
}

// A quest.

void QuestPanelItemComponent::Init(const std::string& questId,
                                   const Ref<QuestPanelPopupController>& parent,
                                   const std::string& justCompletedQuestId, StartState startState) {
  SetStartState(startState);
  _questId = questId;
  _parentPopupController = parent;
  _justCompletedQuestId = justCompletedQuestId;
  const QuestData& quest = RegionDataManager::Instance().CurrentRegion()->Quests.at(questId);
  _energyCost = quest.EnergyCost;
  _parts = quest.MultiParts;
  _questEnergyCost->SetText(ToText(_energyCost));
  _questTitle->SetText(quest.GetQuestDescText());
  ShowQuestPicture(_questImage, quest);
  if (!justCompletedQuestId.empty() || StartsCollapsed()) {
    _multiQuestCompletedIdx = IndexOf(_parts, justCompletedQuestId);
    _button->Object()->SetActive(!Leaves());
    Events::AddListener(this, &QuestPanelItemComponent::TransitionQuestItem);
  }
  RefreshMultiPartProgress();
  QuestPanelRow::Init();
}

/// Whether this quest, or its whole task, was just completed.
bool QuestPanelItemComponent::Leaves() const {
  return _questId == _justCompletedQuestId ||
         (_multiQuestCompletedIdx >= 0 && _parts.back() == _justCompletedQuestId);
}

void QuestPanelItemComponent::ShowPartsDone(int count) {
  _multiPartText->SetText(Format("{0}/{1}", count, _parts.size()));
}

/// The part that was just completed is left to `CheckPart`.
void QuestPanelItemComponent::RefreshMultiPartProgress() {
  _multiPartGroup->SetActive(!_parts.empty());
  if (_parts.empty()) return;
  if (_parts.size() > _multiPartCheckmarks.size())
    return DebugLog::LogError(Format("Quest {0} has {1} parts, UI only supports {2} parts!",
                                     _questId, _parts.size(), _multiPartCheckmarks.size()));
  int own = IndexOf(_parts, _questId);
  ShowPartsDone(_multiQuestCompletedIdx >= 0 ? _multiQuestCompletedIdx : own);
  for (int i = 0; i < std::ssize(_multiPartCheckmarks); ++i) {
    _multiPartSlots[i]->SetActive(i < std::ssize(_parts));
    _multiPartCheckmarks[i]->SetActive(i < own && i != _multiQuestCompletedIdx);
  }
}

void QuestPanelItemComponent::CompleteQuest() {
  if (QuestManager::Instance().InQuestSequence() || !_parentPopupController) return;
  if (ThePlayer().EnergyBalance() < _energyCost) {
    return ShowPopup<NotEnoughStarsPopupController>(_parentPopupController);
  }
  if (Asset<Template> sequence = QuestManager::Instance().GetQuestTemplate(_questId))
    _parentPopupController->QuestCompleteInit(_questId, _starTargetTrans, _buttonTweener, sequence,
                                              _energyCost);
}

void QuestPanelItemComponent::TransitionQuestItem(const StartQuestItemTransitionsEvent&) {
  Events::RemoveListener(this, &QuestPanelItemComponent::TransitionQuestItem);
  if (_multiQuestCompletedIdx >= 0)
    CheckPart();
  else if (Leaves())
    ExitList(true);
  else if (_justCompletedQuestId.empty())
    EnterList(0, 0);
}

void QuestPanelItemComponent::CheckPart() {
  if (_multiQuestCompletedIdx >= std::ssize(_multiPartCheckmarks)) return ExitList(false);
  const Ref<SceneObject>& check = _multiPartCheckmarks[_multiQuestCompletedIdx];
  check->SetLocalScale({});
  check->SetActive(true);
  _multiCheckTweeners[_multiQuestCompletedIdx]->Play("Check");
  AudioManager::TryPlaySound(AudioIdentifier::QUEST_CHECKMARK);
  _multiPartTextTweener->Play(
      "Punch", true, [this] { ShowPartsDone(_multiQuestCompletedIdx + 1); },
      [leaves = Leaves()] {
        if (!leaves) Events::Raise(QuestItemRestoreInteractivity{.Force = true});
      });
  if (Leaves()) ExitList(false);
}

void QuestPanelItemComponent::ExitList(bool bigCheck) {
  if (bigCheck) Timers::After(SecondsToBigCheck, BindActive([this] { BigCheckAnim(); }));
  Exit([id = _questId] { Events::Raise(QuestItemExitListEvent{.QuestId = id}); });
}

void QuestPanelItemComponent::BigCheckAnim() {
  AudioManager::TryPlaySound(AudioIdentifier::QUEST_CHECKMARK);
  _bigCheckAnimator->SetTrigger("Enter");
}

void QuestPanelItemComponent::EnterList(float delay, int index) {
  Events::RemoveListener(this, &QuestPanelItemComponent::TransitionQuestItem);
  if (!StartsCollapsed()) return;
  Enter(delay, [index] {
    if (index == 0) Events::Raise(QuestItemRestoreInteractivity{.Force = true});
  });
}

// An advertisement.

void QuestPanelAdComponent::Init(const std::string& description, StartState startState) {
  SetStartState(startState);
  _title->SetText(description);
  QuestPanelRow::Init();
  if (StartsCollapsed()) Enter(0, {});
}

void QuestPanelAdComponent::ExitList() { Exit({}); }

void QuestPanelAdComponent::OnWatchAds() {
  if (IsFeatureOn(FeatureGates::FeatureType::ADS))
    AdsManager::Instance().ShowAd(AdPlacement::QUEST);
}
