#pragma once

#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/UI/Framework/PopupController.h"

class GuildOrderListComponent;
struct TeamEventDataUpdate;

/// Shows a filled order. Closing it turns the order in and opens the weekly board.
class GuildOrderCompletePopupController : public PopupController {
  FIELDS(PopupController, _guildOrderListComponent)

 public:
  void Init(const TeamEventTask& order);
  void OnCancel() override;
  /// Whether another popup follows.
  bool LeadsOn() const { return _leadsOn; }

 private:
  void OnEventUpdate(const TeamEventDataUpdate& event);
  void LeadTo(std::function<void()> open);

  Ref<GuildOrderListComponent> _guildOrderListComponent;
  int _points = 0;
  bool _leadsOn = false;
};
