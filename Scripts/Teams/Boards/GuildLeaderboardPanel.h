#pragma once

#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Popup/GuildPanel.h"

class GuildGlobalEventLeaderboardPanel;
class GuildWeeklyEventLeaderboardPanel;

/// The team among others: the weekly derby, and the championship.
class GuildLeaderboardPanel : public GuildPanel {
  FIELDS(GuildPanel, _globalLeaderboard, _weeklyLeaderboard, _weeklyPanel, _globalPanel)
  METHODS(WeeklyButtonPressed, GlobalButtonPressed)

 public:
  INNER_ENUM(Panel, WeeklyLeaderboard, GlobalLeaderboard)

  /// Unfolds the menu of tiers over the weekly board, as soon as that is there: for the `Init` of
  /// the team popup.
  static GuildManagerPopupController::PanelCallback OpenTierMenu(int previousTier, int newTier);
  /// Turns to the championship, likewise.
  static GuildManagerPopupController::PanelCallback OpenChampionship();

  using GuildPanel::Init;
  void Init(const Ref<GuildManagerPopupController>& popup, GuildTabType tab) override;
  void Init(Panel panel);
  void WeeklyButtonPressed() { RefreshPanel(Panel::WeeklyLeaderboard, false); }
  void GlobalButtonPressed() { RefreshPanel(Panel::GlobalLeaderboard, false); }
  /// Only teams with an event have a weekly board.
  void RefreshPanel(Panel panel, bool forceRefresh);

  const Ref<GuildGlobalEventLeaderboardPanel>& Global() const { return _globalPanel; }
  const Ref<GuildWeeklyEventLeaderboardPanel>& Weekly() const { return _weeklyPanel; }
  Panel Current() const { return _current; }

 protected:
  void OnActivated() override;

 private:
  Ref<TabAddon> _globalLeaderboard, _weeklyLeaderboard;
  Ref<GuildWeeklyEventLeaderboardPanel> _weeklyPanel;
  Ref<GuildGlobalEventLeaderboardPanel> _globalPanel;
  Panel _current = Panel::WeeklyLeaderboard;
};
