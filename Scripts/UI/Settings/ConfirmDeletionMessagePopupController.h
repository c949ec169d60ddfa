#pragma once

#include <string>

#include "Scripts/UI/Popups/MessagePopupController.h"

/// The last question before an account is deleted. The player has to type the code from the
/// message, so that nobody confirms by accident.
class ConfirmDeletionMessagePopupController : public MessagePopupController {
  FIELDS(MessagePopupController, _confirmField)
  METHODS(OnInputValueChanged)

 public:
  static std::string GetConfirmCode() { return ConfirmCode; }
  void OnInputValueChanged(std::string input);

 protected:
  void OnActivated() override;

 private:
  static constexpr const char* ConfirmCode = "48261";

  Ref<TextField> _confirmField;
};
