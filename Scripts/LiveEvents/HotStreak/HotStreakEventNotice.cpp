#include "Scripts/LiveEvents/HotStreak/HotStreakEventNotice.h"

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"

REGISTER(HotStreakEventNotice)
REGISTER(HotStreak5LevelsEventNotice)

void HotStreakEventNotice::OnActivated() {
  LevelEventNotice::OnActivated();
  Events::AddListenerWhileActive(this, &HotStreakEventNotice::OnEventUpdate);
}

Ref<EventFamily> HotStreakEventNotice::Family() const {
  return PlayerEventManager::Get<HotStreakEventManager>();
}

void HotStreakEventNotice::Refresh() { _sign->Show(); }

void HotStreakEventNotice::OpenPopup() {
  PlayerEventManager::Get<HotStreakEventManager>()->InitEventPopup();
}

void HotStreakEventNotice::OnEventUpdate(const HotStreakEventUpdate&) {
  Refresh();
  StartTimer();
}
