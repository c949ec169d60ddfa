#pragma once

#include <string>

#include "Engine/Input/TouchTarget.h"
#include "Scripts/UI/Framework/PopupController.h"

class Text;

/// Asks the player to accept the terms of the game. If it is closed without that, it opens again at
/// the next start.
class TOSPopupController : public PopupController, public TouchTarget {
  FIELDS(PopupController, _tosText)
  METHODS(OnAccept)

 public:
  void Init(const std::string& playerCountryCode);
  void OnAccept();
  void OnCancel() override;
  /// The text has the links "terms" and "privacy".
  void OnFingerClick(const Finger& finger) override;

 private:
  Ref<Text> _tosText;
  std::string _countryCode;
};
