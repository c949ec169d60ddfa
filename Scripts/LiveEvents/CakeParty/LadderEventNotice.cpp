#include "Scripts/LiveEvents/CakeParty/LadderEventNotice.h"

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Ladders/LadderEvents.h"

REGISTER(LadderEventNotice)

static Ref<LadderEventManager> Ladder() { return PlayerEventManager::Get<LadderEventManager>(); }

Ref<ILadderEventManager> LadderEventNotice::Manager() const { return Ladder(); }

void LadderEventNotice::UpdateHudIcon() {
  auto event = Ladder()->CurrentEvent();
  if (_loaded || !event || event->CakeIndex < 2 || !Ladder()->LadderAssetBundle()) return;
  _loaded = true;
  Icon()->SetSprite(Asset<Sprite>(Format("Icn_Ladder_Event_{0}", event->CakeIndex)));
}

void LadderEventNotice::EnableLadderEventSector() {
  Ladder()->LoadAssetBundle(
      [] { Ladder()->EnterScene([] { Events::Raise(LadderSceneLoadEvent()); }); });
}
