#include "Scripts/CakeDecorator/Popups/CakeDecoratorCakeFinishedPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(CakeDecoratorCakeFinishedPopupController)

void CakeDecoratorCakeFinishedPopupController::Init(std::function<void()> closeCallback) {
  _closeCallback = std::move(closeCallback);
  PopupController::Init();
}

void CakeDecoratorCakeFinishedPopupController::OnCancel() { ClosePopup(_closeCallback); }
