#include "Scripts/Quests/TaskManager/QuestListItemComponent.h"

#include "Engine/Data/Register.h"
#include "Engine/Time/Timers.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/TaskManager/QuestPicture.h"
#include "Scripts/Quests/TaskManager/TaskManagerEvents.h"
#include "Scripts/Store/Ads/AdAddonComponents.h"

REGISTER(QuestListItemComponent)

namespace {

/// Locks the buttons after a press on any row.
class QuestListButtonsLocker : public Component {
  FIELDS(Component, buttons)

  void OnCreated() override {
    Events::AddListener(this, &QuestListButtonsLocker::OnQuestPressed);
    Events::AddListener(this, &QuestListButtonsLocker::OnAdPressed);
  }
  void OnQuestPressed(const QuestListItemPressedEvent&) { Lock(); }
  void OnAdPressed(const AdListItemPressedEvent&) { Lock(); }
  void Lock() const {
    for (const Ref<Button>& button : buttons) button->SetHeld(true);
  }

  std::vector<Ref<Button>> buttons;
};
REGISTER(QuestListButtonsLocker)

}  // namespace

void QuestListItemComponent::Init(const std::string& questId, const QuestData& questData,
                                  bool isJustCompleted, ListComponentState startState) {
  SetComponentState(startState);
  Object()->SetName(questData.QuestContentId);
  _questId = questId;
  _energyCost = questData.EnergyCost;
  _costText->SetText(ToText(_energyCost));
  _titleText->SetText(questData.GetQuestDescText());
  ShowQuestPicture(_iconImage, questData);
  _button->Object()->SetActive(!isJustCompleted);
  ShowQuestId(false);
  ListItemComponent::Init();
}

void QuestListItemComponent::ShowQuestId(bool show) {
  _questIdText->Object()->SetActive(show);
  _questIdText->SetText(_questId);
}

void QuestListItemComponent::OnQuestButtonPressed() {
  if (QuestManager::Instance().InQuestSequence()) return;
  if (ThePlayer().EnergyBalance() < _energyCost) return Events::Raise(NotEnoughStarsEvent());
  Asset<Template> sequence = QuestManager::Instance().GetQuestTemplate(_questId);
  if (!sequence) return;
  AudioManager::TryPlaySound(AudioIdentifier::TURN_IN_QUEST);
  Events::Raise(QuestListItemPressedEvent{
      {}, _questId, _starTargetTrans, _buttonTweener, sequence, _energyCost});
}

void QuestListItemComponent::DelayCollapse(std::function<void()> callback) {
  _canvasGroup->SetTakesTouches(false);
  Timers::After(_checkDelay, BindActive([this] { PlayCheckAnim(); }));
  ListItemComponent::DelayCollapse(std::move(callback));
}

void QuestListItemComponent::PlayCheckAnim() {
  AudioManager::TryPlaySound(AudioIdentifier::QUEST_CHECKMARK);
  _checkAnimator->SetTrigger("Enter");
}
