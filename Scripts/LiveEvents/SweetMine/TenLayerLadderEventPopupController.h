#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class Text;

/// Presents the sweet mine: to who may enter it already, and to who has to win some levels first.
class TenLayerLadderEventPopupController : public PopupController {
  FIELDS(PopupController, _unlockText)
  METHODS(OnContinue)

 public:
  void Init() override;
  /// Into the mine, or on towards it.
  void OnContinue();

 private:
  Ref<Text> _unlockText;
  bool _unlocked = false;
};
