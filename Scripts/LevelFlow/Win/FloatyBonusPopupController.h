#pragma once

#include <string>

#include "Scripts/UI/Framework/PopupController.h"

class Text;

/// A few words that float up and are gone.
class FloatyBonusPopupController : public PopupController {
  FIELDS(PopupController, _messageText)

 public:
  void Init(const std::string& message);
  void StateBehaviorOnExit(const std::string& stateName, Animator& animator) override;

 private:
  Ref<Text> _messageText;
};
