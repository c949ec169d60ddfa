#include "Scripts/LevelFlow/Win/FloatyBonusPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"

REGISTER(FloatyBonusPopupController)

void FloatyBonusPopupController::Init(const std::string& message) {
  _messageText->SetText(message);
  PopupController::Init();
}

void FloatyBonusPopupController::StateBehaviorOnExit(const std::string& stateName, Animator&) {
  if (stateName == "Enter") ClosePopup();
}
