#include "Scripts/UI/Profile/NamePopupController.h"

#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/UI/Profile/InputValidationUtils.h"

REGISTER(NamePopupController)

void NamePopupController::InitNameField() {
  _currentName = PlayerRecord().playerName;
  _defaultValue = !HadName();
  _inputField->SetCheck(InputValidationUtils::ValidateInput);
  _inputField->SetText(_defaultValue ? SuggestName() : _currentName, false);
  _inputTextColor = _inputText->GetColor();
  if (_defaultValue) _inputText->SetColor(_defaultInputTextColor);
}

std::string NamePopupController::SuggestName() const {
  const auto& social = SocialManager::Instance()->FacebookData;
  if (social && !social->First_Name.empty()) return social->First_Name;
  return LanguageManager::GetLocalizedText(_nameInputPrefix +
                                           ToText(Chance::Range(1, _nameVariants + 1)));
}

void NamePopupController::OnTextFieldSelected() {
  if (std::exchange(_defaultValue, false)) _inputField->SetText("");
}

void NamePopupController::OnEditNameButton() {
  OnTextFieldSelected();
  _inputField->Focus();
}

void NamePopupController::OnValueChanged() {
  _defaultValue = false;
  _inputText->SetColor(_inputTextColor);
}

void NamePopupController::OnEndEdit() {
  if (IsRefused()) _inputText->SetColor(_refusedTextColor);
}

std::string NamePopupController::TypedName() const {
  return InputValidationUtils::Trim(_inputField->GetText());
}

bool NamePopupController::IsRefused() const {
  return TypedName() != _currentName &&
         InputValidationUtils::ValidateInpupt(TypedName(), true) == InputValidationResult::BadWord;
}

bool NamePopupController::TakeName() {
  if (IsRefused()) {
    _inputText->SetColor(_refusedTextColor);
    return false;
  }
  if (std::string name = TypedName(); !name.empty()) PlayerRecord().playerName = name;
  return true;
}
