#include "Scripts/Services/Popups/TextCrmPopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Services/Popups/TextMessageCrmManager.h"

REGISTER(TextCrmPopupController)

void TextCrmPopupController::Init() {
  PopupController::Init();
  GameManager::Instance()->TextMessageCrmManager().OnPopupShown();
}

void TextCrmPopupController::OnContinueClick() {
  if (IsClosing()) return;
  OnCancel();
  GameManager::Instance()->TextMessageCrmManager().TriggerAndPopulateMessageApp();
}
