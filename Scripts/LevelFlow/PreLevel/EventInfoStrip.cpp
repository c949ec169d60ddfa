#include "Scripts/LevelFlow/PreLevel/EventInfoStrip.h"

#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"

void EventInfoStrip::Fill(const Ref<SceneObject>& strip, MetaGameMode mode,
                          InfoEventHandler* handler) {
  for (const Ref<EventFamily>& family : PlayerEventManager::All(&FamilyPlaces::panel)) {
    if (HasAny(mode, family->Traits().mode)) family->InitEventInfo(strip, handler);
  }
}
