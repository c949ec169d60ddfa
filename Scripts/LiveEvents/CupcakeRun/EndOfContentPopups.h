#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Tells a player who has won every level that more will come.
class EndOfContentPopupController : public PopupController {
  FIELDS(PopupController)
};

/// The same, with the way to the league.
class EndOfContentPopupControllerV2 : public PopupController {
  FIELDS(PopupController)
};

/// Explains the league.
class EndOfContentRulesPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(std::function<void()> callback) { PopupController::Init(); }
};
