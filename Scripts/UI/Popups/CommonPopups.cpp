#include "Scripts/UI/Popups/CommonPopups.h"

#include "Engine/Data/Register.h"
#include "Scripts/Services/Device/SDKManager.h"

REGISTER(SpinnerOverlayPopupController)
REGISTER(RateOurGamePopupController)
REGISTER(AskToAskPopupController)

void RateOurGamePopupController::Confirm() {
  SDKManager::Instance()->RateApp();
  ClosePopup();
}
