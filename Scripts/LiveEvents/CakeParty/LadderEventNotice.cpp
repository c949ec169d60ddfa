#include "Scripts/LiveEvents/CakeParty/LadderEventNotice.h"

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Ladders/LadderEvents.h"

REGISTER(LadderEventNotice)

Ref<ILadderEventManager> LadderEventNotice::Manager() const {
  return LadderEventManager::Instance();
}

void LadderEventNotice::UpdateHudIcon() {
  auto event = LadderEventManager::Instance()->CurrentEvent();
  if (_loaded || !event || event->CakeIndex < 2 ||
      !LadderEventManager::Instance()->LadderAssetBundle())
    return;
  const std::string icon = Format("Icn_Ladder_Event_{0}", event->CakeIndex);
  if (!Assets::Has<Sprite>(icon)) return;  // the bundle is older than the event
  _loaded = true;
  Icon()->SetSprite(Asset<Sprite>(icon));
}

void LadderEventNotice::EnableLadderEventSector() {
  Manager()->EnterScene([] { Events::Raise(LadderSceneLoadEvent()); });
}
