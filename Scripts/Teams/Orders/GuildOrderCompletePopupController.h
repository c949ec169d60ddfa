#pragma once

#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/UI/Framework/PopupController.h"

/// The player's order is filled: closing it turns it in, and leads on to the weekly board.
class GuildOrderCompletePopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(const TeamEventTask& order);
  /// Another popup follows this one.
  bool LeadsOn() const { return _leadsOn; }

 private:
  TeamEventTask _order;
  bool _leadsOn = false;
};
