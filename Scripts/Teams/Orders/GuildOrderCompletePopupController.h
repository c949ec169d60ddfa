#pragma once

#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/UI/Framework/PopupController.h"

class GuildOrderListComponent;
struct TeamEventDataUpdate;

/// The player's order is filled: closing it turns it in, and leads on to the weekly board.
class GuildOrderCompletePopupController : public PopupController {
  FIELDS(PopupController, _guildOrderListComponent)

 public:
  void Init(const TeamEventTask& order);
  void OnCancel() override;
  /// Another popup follows this one.
  bool LeadsOn() const { return _leadsOn; }

 private:
  void OnEventUpdate(const TeamEventDataUpdate& event);
  void LeadTo(std::function<void()> open);

  Ref<GuildOrderListComponent> _guildOrderListComponent;
  int _points = 0;
  bool _leadsOn = false;
};
