#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventNotice.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Ladders/LadderEvents.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"

REGISTER(TenLayerLadderEventNotice)

Ref<ILadderEventManager> TenLayerLadderEventNotice::Manager() const {
  return PlayerEventManager::Get<TenLayerLadderEventManager>();
}

void TenLayerLadderEventNotice::UpdateHudIcon() {
  if (Asset<Sprite> icon = ContentSprite(Constants::TenLayerLadderEventNoticeIcon))
    Icon()->SetSprite(icon);
}

void TenLayerLadderEventNotice::EnableLadderEventSector() {
  CommandQueue::Instance().ResetCommandsExecutedThisMapLoad();
  Manager()->EnterScene([] { Events::Raise(TenLayerSceneLoadEvent()); });
}
