#pragma once

#include "Scripts/UI/Framework/PopupController.h"

// Popups with hardly anything of their own.

/// A wheel that turns over a popup while that waits for something.
class SpinnerOverlayPopupController : public PopupController {
  FIELDS(PopupController)
};

/// Asks a happy player to rate the game in the store.
class RateOurGamePopupController : public PopupController {
  FIELDS(PopupController)
  METHODS(Confirm, Dismiss)

 public:
  void Confirm();
  void Dismiss() { ClosePopup(); }
};

/// Asks for the permission to send notifications before the system does, with a reward. Only iOS
/// has players asked: here it leaves as soon as it is shown.
class AskToAskPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init() override { OnCancel(); }
};
