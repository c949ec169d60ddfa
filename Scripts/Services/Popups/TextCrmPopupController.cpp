#include "Scripts/Services/Popups/TextCrmPopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/Services/Popups/TextMessageCrmManager.h"

REGISTER(TextCrmPopupController)

void TextCrmPopupController::Init() {
  PopupController::Init();
  TextMessageCrmManager::Instance().OnPopupShown();
}

void TextCrmPopupController::OnContinueClick() {
  if (IsClosing()) return;
  OnCancel();
  TextMessageCrmManager::Instance().TriggerAndPopulateMessageApp();
}
