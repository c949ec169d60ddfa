#pragma once

#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Popup/GuildPanel.h"

class GuildGlobalEventLeaderboardPanel;
class GuildWeeklyEventLeaderboardPanel;

/// The weekly derby's board and the championship's.
class GuildLeaderboardPanel : public GuildPanel {
  FIELDS(GuildPanel, _globalLeaderboard, _weeklyLeaderboard, _weeklyPanel, _globalPanel)
  METHODS(WeeklyButtonPressed, GlobalButtonPressed)

 public:
  INNER_ENUM(Panel, WeeklyLeaderboard, GlobalLeaderboard)

  /// For the team popup's `Init`: opens the tier menu once the weekly board is there.
  static GuildManagerPopupController::PanelCallback OpenTierMenu(int previousTier, int newTier);
  /// For the team popup's `Init`: opens the championship's board.
  static GuildManagerPopupController::PanelCallback OpenChampionship();

  using GuildPanel::Init;
  void Init(const Ref<GuildManagerPopupController>& popup, GuildTabType tab) override;
  void Init(Panel panel);
  bool ShowInformation() override;
  void WeeklyButtonPressed() { RefreshPanel(Panel::WeeklyLeaderboard, false); }
  void GlobalButtonPressed() { RefreshPanel(Panel::GlobalLeaderboard, false); }
  /// Without a team event, opens the championship's board instead.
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
