#include "Scripts/LiveEvents/Ladders/BaseLadderEventNotice.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"
#include "Scripts/Quests/Tutorials/FTUEArrowComponent.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(BaseLadderEventNotice)

void BaseLadderEventNotice::OnActivated() {
  FamilyNotice::OnActivated();
  _ladderEventTriggered = false;
  UpdateHudIcon();
}

/// Updates the ladder's announcements when the time is up.
Task<> BaseLadderEventNotice::UpdateEventPanel() {
  co_await FamilyNotice::UpdateEventPanel();
  if (Manager()) Manager()->RaiseEventUpdate(nullptr);
}

Ref<EventFamily> BaseLadderEventNotice::Family() const { return Manager(); }

bool BaseLadderEventNotice::IsNoticeValid() const {
  EventConfig event = Manager() ? Manager()->BaseCurrentEvent() : nullptr;
  return event && !event->IsExpired();
}

void BaseLadderEventNotice::OnButtonPressed() {
  AudioManager::TryPlaySound(AudioIdentifier::BUTTON_CLICK);
  Ref<ILadderEventManager> ladder = Manager();
  if (_ladderEventTriggered || !ladder || !UIManager::Instance()->IsHUDClear() ||
      ladder->HasPlayerCompletedEvent())
    return;
  if (ladder->IsEventActive()) {
    _ladderEventTriggered = true;
    Events::Raise(DestroyFTUEArrowEvent());
    EnableLadderEventSector();
  } else if (ladder->IsPreviewActive()) {
    ladder->ShowPreviewPopup();
  }
  UpdateHudIcon();
}
