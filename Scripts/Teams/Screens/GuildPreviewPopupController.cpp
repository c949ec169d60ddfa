#include "Scripts/Teams/Screens/GuildPreviewPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Teams/Service/TeamManager.h"

REGISTER(GuildPreviewPopupController)

void GuildPreviewPopupController::Init() {
  _previewText->SetText(
      Localize("Msg_Guild_Preview", TeamManager::Instance().TeamRemoteConfig().UnlockLevelId));
  PopupController::Init();
}

void GuildPreviewPopupController::OnPlayBtn() {
  MetaGameModeUtils::OnPlayButton();
  OnCancel();
}
