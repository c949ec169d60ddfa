#pragma once

#include <string>

#include "Scripts/UI/Popups/MessagePopupController.h"

/// The last question before an account is deleted. It can be confirmed only by typing the code that
/// its message names, so that no slip of the finger does it.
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
