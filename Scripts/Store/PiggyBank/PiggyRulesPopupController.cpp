#include "Scripts/Store/PiggyBank/PiggyRulesPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(PiggyRulesPopupController)

void PiggyRulesPopupController::Init(std::function<void()> closeCallback) {
  _closeCallback = std::move(closeCallback);
  PopupController::Init();
}
