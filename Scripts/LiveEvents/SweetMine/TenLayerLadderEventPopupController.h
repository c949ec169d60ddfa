#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class Text;

/// Presents the Sweet Mine, also to players who have to win some levels first.
class TenLayerLadderEventPopupController : public PopupController {
  FIELDS(PopupController, _unlockText)
  METHODS(OnContinue)

 public:
  void Init() override;
  /// Leads into the mine, or into the next level.
  void OnContinue();

 private:
  Ref<Text> _unlockText;
  bool _unlocked = false;
};
