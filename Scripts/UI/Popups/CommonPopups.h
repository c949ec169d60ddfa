#pragma once

#include "Scripts/UI/Framework/PopupController.h"

// Popups with little code of their own.

/// A turning wheel over a popup that waits for something.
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

/// Asks for the permission to send notifications, for a reward, before the system does. Only iOS
/// needs this: here the popup closes at once.
class AskToAskPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init() override { OnCancel(); }
};
