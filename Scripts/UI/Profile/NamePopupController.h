#pragma once

#include <string>

#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Base of the popups in which the player types a name. Suggests a name to a player without one,
/// and shows a refused name in red.
class NamePopupController : public PopupController {
  FIELDS(PopupController, _inputField, _inputText, _defaultInputTextColor, _refusedTextColor,
         _nameInputPrefix, _nameVariants)
  METHODS(OnTextFieldSelected, OnValueChanged, OnEndEdit, OnEditNameButton)

 public:
  /// Clears a name that was only suggested.
  void OnTextFieldSelected();
  virtual void OnValueChanged();
  void OnEndEdit();
  void OnEditNameButton();

 protected:
  void InitNameField();
  bool HadName() const { return !_currentName.empty(); }
  std::string TypedName() const;
  /// Puts the name into the record, which is sent with the next sync. False if it is refused; an
  /// empty name changes nothing.
  bool TakeName();

 private:
  std::string SuggestName() const;
  bool IsRefused() const;

  Ref<TextField> _inputField;
  Ref<Text> _inputText;
  Color _defaultInputTextColor{0.5f, 0.64f, 0.82f, 1}, _refusedTextColor{0.88f, 0.07f, 0.25f, 1};
  std::string _nameInputPrefix = "FTUE_NAME_INPUT_";
  int _nameVariants = 34;

  Color _inputTextColor;  // from the template
  std::string _currentName;
  bool _defaultValue = false;  // the field still shows the suggestion
};
