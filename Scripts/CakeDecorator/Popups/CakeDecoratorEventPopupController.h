#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class Text;

/// Says which level unlocks the cake decorator, or reminds the player of that once.
class CakeDecoratorEventPopupController : public PopupController {
  FIELDS(PopupController, _unlockText)
  METHODS(OnContinue)

 public:
  using PopupController::Init;
  /// Without an `onClose` the player goes on to the next level.
  void Init(int unlockLevelId, bool showRulesPopup, std::function<void()> onClose, bool reminder);
  void OnContinue() { OnCancel(); }
  void OnCancel() override;

 private:
  Ref<Text> _unlockText;
  std::function<void()> _onClose;
  bool _showRulesPopup = false;
};
