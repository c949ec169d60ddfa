#include "Scripts/UI/Popups/ClientUpdatePopupController.h"

#include "Engine/App/Device.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/UI/Kit/ShowWhenLoaded.h"

REGISTER(ClientUpdatePopupController)

void ClientUpdatePopupController::Init(const std::string&, const std::string& googlePlayLink,
                                       bool force) {
  _appLink = googlePlayLink;
  SetCloseWithBackButton(!force);
  _closeBtn->Object()->SetActive(!force);
  _message->SetTerm(force ? "Client_Update_Msg" : "Recommend_Update_Msg");
  ShowWhenLoaded(_portraitImage, _portraitSprite);
  PopupController::Init();
}

void ClientUpdatePopupController::OnConfirm() { Device::OpenLink(_appLink); }
