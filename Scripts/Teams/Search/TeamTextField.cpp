#include "Scripts/Teams/Search/TeamTextField.h"

#include "Engine/Data/Register.h"
#include "Scripts/UI/Profile/InputValidationUtils.h"

REGISTER(TeamTextField)

void TeamTextField::OnCreated() {
  _normal = _line->GetColor();
  _field->SetCheck(InputValidationUtils::ValidateInput);
  _field->Changed().Add([this](const std::string&) { _line->SetColor(_normal); });
}

void TeamTextField::SetText(const std::string& text) {
  _field->SetText(text, false);
  _line->SetColor(_normal);
}

bool TeamTextField::IsEmpty() const {
  return InputValidationUtils::ValidateInpupt(Text(), true) == InputValidationResult::Empty;
}

bool TeamTextField::IsRefused() {
  bool isRefused =
      InputValidationUtils::ValidateInpupt(Text(), true) == InputValidationResult::BadWord;
  if (isRefused) _line->SetColor(_refused);
  return isRefused;
}

int TeamTextField::Length() const {
  int units = 0;
  for (unsigned char byte : Text()) units += (byte & 0xC0) == 0x80 ? 0 : byte >= 0xF0 ? 2 : 1;
  return units;
}
