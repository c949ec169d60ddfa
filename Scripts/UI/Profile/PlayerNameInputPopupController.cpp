#include "Scripts/UI/Profile/PlayerNameInputPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"

REGISTER(PlayerNameInputPopupController)

void PlayerNameInputPopupController::Init() {
  InitNameField();
  _newFtueMessage->SetActive(!HadName());
  _renameMessage->SetActive(HadName());
  PopupController::Init();
}

void PlayerNameInputPopupController::OnValueChanged() {
  NamePopupController::OnValueChanged();
  _confirmButton->SetInteractable(!TypedName().empty());
}

void PlayerNameInputPopupController::OnConfirm() {
  if (!TypedName().empty() && TakeName()) ClosePopup();
}
