#include "Scripts/LiveEvents/CakeParty/LadderEventNotice.h"

#include "Engine/Data/Register.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Ladders/LadderEvents.h"

REGISTER(LadderEventNotice)

static Ref<LadderEventManager> Ladder() { return PlayerEventManager::Get<LadderEventManager>(); }

Ref<ILadderEventManager> LadderEventNotice::Manager() const { return Ladder(); }

void LadderEventNotice::UpdateHudIcon() {}

void LadderEventNotice::EnableLadderEventSector() {
  Ladder()->LoadAssetBundle(
      [] { Ladder()->EnterScene([] { Events::Raise(LadderSceneLoadEvent()); }); });
}
