#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventNotice.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LevelFlow/PreLevel/InfoEventHandler.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventManager.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/TallyingEventCollection.h"
#include "Scripts/Map/Regions/MapEvents.h"

REGISTER(FirstTryTreasuresEventNotice)

Ref<FirstTryTreasuresEventManager> FirstTryTreasuresEventNotice::Treasures() {
  return PlayerEventManager::Get<FirstTryTreasuresEventManager>();
}

Ref<EventFamily> FirstTryTreasuresEventNotice::Family() const { return Treasures(); }

void FirstTryTreasuresEventNotice::Init(InfoEventHandler* infoHandler) {
  _infoHandler = infoHandler;
  Refresh();
  LevelEventNotice::Init();
}

void FirstTryTreasuresEventNotice::OnCreated() {
  LevelEventNotice::OnCreated();
  Events::AddListener(this, &FirstTryTreasuresEventNotice::OnEventUpdate);
}

void FirstTryTreasuresEventNotice::OnActivated() {
  LevelEventNotice::OnActivated();
  Events::AddListenerWhileActive(this, &FirstTryTreasuresEventNotice::OnTallyCollection);
  Events::AddListenerWhileActive(this, &FirstTryTreasuresEventNotice::OnAnimateReset);
}

void FirstTryTreasuresEventNotice::Refresh() {
  const PlayerEventData* data = Treasures() ? Treasures()->CurrentEventData() : nullptr;
  if (!data) return;
  int needed = Treasures()->CurrentTierConfig().MedalsCount;
  float share = needed > 0 ? static_cast<float>(data->badges) / static_cast<float>(needed) : 1;
  _loss.Stop();
  _progressFill->SetFillAmount(
      std::lerp(_progressRange.x, _progressRange.y, std::min(share, 1.0f)));
}

void FirstTryTreasuresEventNotice::OnEventUpdate(const FirstTryTreasuresEventUpdate&) {
  Refresh();
  if (IsNoticeValid()) StartTimer();
}

void FirstTryTreasuresEventNotice::OnTallyCollection(const ::TallyCollection&) {
  if (!IsNoticeValid() || !_tallyEventCollection) return;
  _tallyEventCollection->TallyCollection(FirstTryTreasuresEventManager::MedalIconName,
                                         Treasures()->CollectedMedalsInCurrentPlay());
  Treasures()->ResetTally();
}

void FirstTryTreasuresEventNotice::OnAnimateReset(
    const FirstTryTreasuresEventAnimateResetProgress& event) {
  _loss = Motions::FillTo(_progressFill->Object(), _progressRange.x, event.Duration)
              .Delay(event.Delay)
              .Ease(Easing::InOutSine);
}

void FirstTryTreasuresEventNotice::OnButtonPressed() {
  if (_infoHandler) return _infoHandler->OnFirstTryTreasuresInfoPressed();
  LevelEventNotice::OnButtonPressed();
}

void FirstTryTreasuresEventNotice::OpenPopup() { Treasures()->ShowPopupImmediate(); }
