#include "Scripts/Store/Sales/SaleAnnouncements.h"

#include "Engine/Data/Register.h"

REGISTER(IAPSaleUnlockedPopupController)
REGISTER(IAPPreviewPopupController)

void IAPSaleUnlockedPopupController::Init(std::function<void()> callback) {
  _closeCallback = std::move(callback);
  PopupController::Init();
}

void IAPSaleUnlockedPopupController::OnCancel() { ClosePopup(_closeCallback); }
