#pragma once

#include <string>

#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Base of the popups in which the player types a name. It suggests one to a player who has none,
/// and shows one that is refused in red.
class NamePopupController : public PopupController {
  FIELDS(PopupController, _inputField, _inputText, _defaultInputTextColor, _refusedTextColor,
         _nameInputPrefix, _nameVariants)
  METHODS(OnTextFieldSelected, OnValueChanged, OnEndEdit, OnEditNameButton)

 public:
  /// A name that was only suggested makes way.
  void OnTextFieldSelected();
  virtual void OnValueChanged();
  void OnEndEdit();
  void OnEditNameButton();

 protected:
  void InitNameField();
  bool HadName() const { return !_currentName.empty(); }
  std::string TypedName() const;
  /// Into the record, where it goes with the next synchronisation. False when it is refused; an
  /// empty one leaves the old one.
  bool TakeName();

 private:
  std::string SuggestName() const;
  bool IsRefused() const;

  Ref<TextField> _inputField;
  Ref<Text> _inputText;
  Color _defaultInputTextColor{0.5f, 0.64f, 0.82f, 1}, _refusedTextColor{0.88f, 0.07f, 0.25f, 1};
  std::string _nameInputPrefix = "FTUE_NAME_INPUT_";
  int _nameVariants = 34;

  Color _inputTextColor;  // the one that the template gives it
  std::string _currentName;
  bool _defaultValue = false;  // the field still shows the suggestion
};
