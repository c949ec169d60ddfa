#pragma once

#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Popup/GuildPanel.h"

/// The team among others: the weekly derby, and the championship.
class GuildLeaderboardPanel : public GuildPanel {
  FIELDS(GuildPanel)

 public:
  /// Unfolds the menu of tiers over the weekly board, as soon as that is there: for the `Init` of
  /// the team popup.
  static GuildManagerPopupController::PanelCallback OpenTierMenu(int previousTier, int newTier);
};
