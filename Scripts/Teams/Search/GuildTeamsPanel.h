#pragma once

#include "Scripts/Teams/Popup/GuildPanel.h"

class GuildCreateTeamPanel;
class GuildSearchTeamsPanel;
class TabAddon;

/// Where the player finds or founds a team, or edits the one that they lead.
class GuildTeamsPanel : public GuildPanel {
  FIELDS(GuildPanel, _editHeader, _tabsRoot, _searchTab, _createTab, _searchPanel, _createPanel)
  METHODS(SwitchToSearchTab, SwitchToCreateTab)

 public:
  void Init(const Ref<GuildManagerPopupController>& popup, GuildTabType tab) override;
  void SwitchToSearchTab();
  void SwitchToCreateTab();
  Ref<SceneObject> FindForTutorial(const std::string& part) override;

 private:
  Ref<SceneObject> _editHeader, _tabsRoot;
  Ref<TabAddon> _searchTab, _createTab;
  Ref<GuildSearchTeamsPanel> _searchPanel;
  Ref<GuildCreateTeamPanel> _createPanel;
};
