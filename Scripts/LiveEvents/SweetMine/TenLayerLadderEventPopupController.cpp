#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"

REGISTER(TenLayerLadderEventPopupController)

void TenLayerLadderEventPopupController::Init() {
  auto event = PlayerEventManager::Get<TenLayerLadderEventManager>()->CurrentEvent();
  if (!event) DebugLog::LogWarning("Missing Ten Layer Event Info");
  int unlockLevelId = event ? event->UnlockLevelId : 0;
  _unlocked = ThePlayer().HighestCompletedLevelId() >= unlockLevelId;
  _unlockText->SetText(_unlocked ? Localize("Msg_Ten_Layer_Ladder_Event_Card_Description")
                                 : Localize("Msg_ten_Layer_Ladder_Event_Unlocks", unlockLevelId));
  PopupController::Init();
}

void TenLayerLadderEventPopupController::OnContinue() {
  if (!_unlocked) return ClosePopup([] { MetaGameModeUtils::OnPlayButton(); });
  CommandQueue::Instance().ResetCommandsExecutedThisMapLoad();
  PlayerEventManager::Get<TenLayerLadderEventManager>()->EnterScene();
  ClosePopup();
}
