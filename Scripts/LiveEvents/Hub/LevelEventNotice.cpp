#include "Scripts/LiveEvents/Hub/LevelEventNotice.h"

#include "Engine/Data/Register.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(LevelEventNotice)

void LevelEventNotice::OnActivated() {
  FamilyNotice::OnActivated();
  Refresh();
}

void LevelEventNotice::DelayedEnter() {
  Refresh();
  FamilyNotice::DelayedEnter();
}

bool LevelEventNotice::IsNoticeValid() const {
  EventConfig event = Family() ? Family()->BaseCurrentEvent() : nullptr;
  return event && !event->IsExpired();
}

void LevelEventNotice::OnButtonPressed() {
  Ref<EventFamily> family = Family();
  if (family && UIManager::Instance()->IsHUDClear() &&
      (family->IsEventActive() || family->IsPreviewActive()))
    OpenPopup();
}
