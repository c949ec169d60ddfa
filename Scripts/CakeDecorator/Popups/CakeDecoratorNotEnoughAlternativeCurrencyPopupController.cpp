#include "Scripts/CakeDecorator/Popups/CakeDecoratorNotEnoughAlternativeCurrencyPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"

REGISTER(CakeDecoratorNotEnoughAlternativeCurrencyPopupController)

void CakeDecoratorNotEnoughAlternativeCurrencyPopupController::Init() {
  NotEnoughStarsPopupController::Init(nullptr);
  const auto& cakes = GameManager::Instance()->CakeDecoratorEventManager();
  _currencyCounter->SetText(ToText(cakes.PotentialCountOfCurrencyToEarnForNextLevel()));
}

void CakeDecoratorNotEnoughAlternativeCurrencyPopupController::OnCloseClick() {
  ClosePopup();
  if (_isFtue) CakeDecoratorEventManager::LeaveKitchen();
}
