#include "Scripts/UI/CommonPopups.h"

#include "Engine/Data/Register.h"
#include "Scripts/Services/SDKManager.h"

REGISTER(SpinnerOverlayPopupController)
REGISTER(RateOurGamePopupController)
REGISTER(AskToAskPopupController)

void RateOurGamePopupController::Confirm() {
  SDKManager::Instance()->RateApp();
  ClosePopup();
}
