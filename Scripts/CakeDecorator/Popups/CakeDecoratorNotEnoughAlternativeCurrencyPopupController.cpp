#include "Scripts/CakeDecorator/Popups/CakeDecoratorNotEnoughAlternativeCurrencyPopupController.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"

REGISTER(CakeDecoratorNotEnoughAlternativeCurrencyPopupController)

void CakeDecoratorNotEnoughAlternativeCurrencyPopupController::Init() {
  NotEnoughStarsPopupController::Init(nullptr);
  const auto& cakes = CakeDecoratorEventManager::Instance();
  _currencyCounter->SetText(ToText(cakes.PotentialCountOfCurrencyToEarnForNextLevel()));
}

void CakeDecoratorNotEnoughAlternativeCurrencyPopupController::OnCloseClick() {
  ClosePopup();
  if (_isFtue) CakeDecoratorEventManager::LeaveKitchen();
}
