#include "Scripts/CakeDecorator/Popups/CakeDecoratorRulesPopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/Data/Record/PlayerCakeDecoratorData.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(CakeDecoratorRulesPopupController)

void CakeDecoratorRulesPopupController::Open(std::function<void()> onClose) {
  UIManager::Instance()->OpenPopup<CakeDecoratorRulesPopupController>(
      [onClose](Ref<CakeDecoratorRulesPopupController> popup) {
        if (popup)
          popup->Init(onClose);
        else if (onClose)
          onClose();
      });
}

void CakeDecoratorRulesPopupController::Init(std::function<void()> onClose) {
  _onClose = std::move(onClose);
  if (CakeDecoratorEventManager::Instance().HasConfig())
    PopupController::Init();
  else
    OnCancel();
}

void CakeDecoratorRulesPopupController::OnCancel() {
  ClosePopup(_onClose);
  CakeDecoratorEventManager::Data().Ftue1Completed = true;
}
