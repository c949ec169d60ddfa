#pragma once

#include "Scripts/LiveEvents/Hub/EventInfoPanel.h"

class InfoEventHandler;
class OrderSign;
struct TeamEventDataUpdate;

/// The player's order in the popup before a level.
class GuildEventInfo : public EventInfoPanel {
  FIELDS(EventInfoPanel, _sign)

 public:
  void Init(InfoEventHandler* handler);

 protected:
  void OnActivated() override;

 private:
  void OnEventUpdate(const TeamEventDataUpdate& event);

  Ref<OrderSign> _sign;
};
