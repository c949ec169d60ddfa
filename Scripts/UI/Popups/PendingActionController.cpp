#include "Scripts/UI/Popups/PendingActionController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"

REGISTER(PendingActionController)

void PendingActionController::OnCreated() {
  PopupController::OnCreated();
  Events::AddListener(this, &PendingActionController::OnTransactionError);
}

void PendingActionController::Init(const std::string& key) {
  PopupController::Init();
  SetMessage(key);
}

void PendingActionController::SetMessage(const std::string& key) {
  if (key.empty()) return;
  _message->SetTerm(key);
  _message->Object()->SetActive(true);
}
