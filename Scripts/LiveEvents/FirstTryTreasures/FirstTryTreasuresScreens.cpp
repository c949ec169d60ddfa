// The screens of the First-Try Treasures: the popup, the hub's card and the notice in other
// screens.

#include "Engine/Text/Terms.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventManager.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventNotice.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresIntroPopupController.h"
#include "Scripts/LiveEvents/Framework/EventGreetings.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/FamilyCard.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

/// After the last chest, the event still runs.
bool AreChestsLeft(const EventFamily& treasures) {
  return treasures.IsEventActive() && !treasures.HasPlayerCompletedEvent();
}

}  // namespace

void FirstTryTreasuresEventManager::ShowPopupImmediate() {
  if (AreChestsLeft(*this)) ShowPopup<FirstTryTreasuresIntroPopupController>();
}

void FirstTryTreasuresEventManager::ShowPopupWithCommand() {
  if (!AreChestsLeft(*this)) return;
  CommandQueue::Instance().AddCommand(
      Make<OpenEventPopupCommand>(
          OpenPopupCommand::Kind{.name = "OpenFirstTryTreasuresIntroPopupCommand",
                                 .type = CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY,
                                 .waitsForPlayer = true},
          CommandQueue::EventSequenceType::FirstTryTreasures,
          Class::Of<FirstTryTreasuresIntroPopupController>(),
          [eventId = BaseCurrentEvent()->Id](PopupController& popup) {
            EventGreetings::Note(eventId);
            popup.Init();
          }),
      GameManager::Instance()->IsStartUpCompleted(), CommandQueue::ExclusivityType::KeepNewOnly);
}

void FirstTryTreasuresEventManager::InitEventInfo(const Ref<SceneObject>& anchor,
                                                  InfoEventHandler* handler) const {
  if (!AreChestsLeft(*this)) return;
  UIManager::Instance()->AddComponent<FirstTryTreasuresEventNotice>(anchor, [handler](auto notice) {
    if (!notice) return;
    notice->Init(handler);
    notice->Enter();
  });
}

std::shared_ptr<BaseEventCardData> FirstTryTreasuresEventManager::GetCardInfo() const {
  if (!CurrentEvent()) return nullptr;
  auto card = CardOf(*this, "Msg_FirstTryTreasures_Event_Card");
  card->ButtonAction = [] {
    PlayerEventManager::Get<FirstTryTreasuresEventManager>()->ShowPopupImmediate();
  };
  const PlayerEventData* data = CurrentEventData();
  int listed = static_cast<int>(CurrentEvent()->Tiers.size());
  int opened = std::min(data ? data->tierIndex : 0, listed);
  card->BottomComponentGenerator = WonLevelsOnCard(card->Icon, opened, listed);
  return card;
}
