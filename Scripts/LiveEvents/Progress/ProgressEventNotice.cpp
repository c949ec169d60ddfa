#include "Scripts/LiveEvents/Progress/ProgressEventNotice.h"

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"

REGISTER(ProgressEventNotice)
REGISTER(ProgressRepeatableEventNotice)

void ProgressEventNotice::OnActivated() {
  LevelEventNotice::OnActivated();
  Events::AddListenerWhileActive(this, &ProgressEventNotice::OnEventUpdate);
}

Ref<EventFamily> ProgressEventNotice::Family() const {
  return PlayerEventManager::Get<ProgressEventManager>();
}

/// An event without levels is full.
void ProgressEventNotice::Refresh() {
  Ref<ProgressEventManager> progress = PlayerEventManager::Get<ProgressEventManager>();
  if (!progress || !progress->CurrentEvent()) return;
  int total = progress->CurrentEvent()->TotalLevelCount;
  float share = total > 0 ? static_cast<float>(progress->GetCurrentEventLevel()) / total : 1;
  _progressFill->SetFillAmount(_progressRange.x + share * (_progressRange.y - _progressRange.x));
}

void ProgressEventNotice::OpenPopup() {
  PlayerEventManager::Get<ProgressEventManager>()->InitEventPopup();
}

void ProgressEventNotice::OnEventUpdate(const ProgressEventUpdate&) {
  Refresh();
  StartTimer();
}
