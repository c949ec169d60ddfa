#include "Scripts/UI/Settings/ConfirmDeletionMessagePopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/UI/Profile/InputValidationUtils.h"

REGISTER(ConfirmDeletionMessagePopupController)

void ConfirmDeletionMessagePopupController::OnActivated() {
  _confirmField->SetCheck(InputValidationUtils::ValidateInput);
  _confirmField->SetLimit(static_cast<int>(GetConfirmCode().size()));
  OnInputValueChanged(_confirmField->GetText());
}

void ConfirmDeletionMessagePopupController::OnInputValueChanged(std::string input) {
  ConfirmButton()->SetInteractable(input == ConfirmCode);
}
