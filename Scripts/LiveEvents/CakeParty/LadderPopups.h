#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Kit/CustomTimer.h"

/// Tells players who know the Cake Party that a new one has begun, and leads there.
class LadderEventIntroPopupController : public PopupController {
  FIELDS(PopupController, _titleText, _text, _timer)
  METHODS(OnContinuePressed)

 public:
  void Init() override;
  void OnContinuePressed();

 private:
  Ref<Text> _titleText, _text;
  Ref<CustomTimer> _timer;
};

/// Announces the Cake Party to players who have to win some levels first, and leads into the next
/// one.
class LadderEventPopupController : public PopupController {
  FIELDS(PopupController, _unlockText)
  METHODS(OnContinuePressed)

 public:
  void Init(int unlockLevelId);
  void OnContinuePressed();

 private:
  Ref<Text> _unlockText;
};
