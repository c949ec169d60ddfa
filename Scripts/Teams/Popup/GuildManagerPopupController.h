#pragma once

#include <functional>

#include "Scripts/Teams/Popup/GuildTabType.h"
#include "Scripts/UI/Framework/PopupController.h"

class GuildPanel;

/// All about the player's team, in tabs.
class GuildManagerPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  using PanelCallback = std::function<void(const Ref<GuildPanel>&)>;

  /// Opens the popup, or switches the tab of the open one.
  static void Open(GuildTabType startTabType, int taskCompletedScore = 0);

  /// `taskCompletedScore` are the points of an order that has just been turned in.
  void Init(GuildTabType startTabType, int taskCompletedScore = 0);
  /// Calls back for each panel when it is there.
  void Init(GuildTabType startTabType, PanelCallback onPanelInitialized);

  GuildTabType ActiveTabType() const { return _activeTabType; }
  void SetActiveTabType(GuildTabType tab) { _activeTabType = tab; }
  bool CanSwitchTabs(GuildTabType tab) const;
  void SwitchTabs(GuildTabType tab);
  void SwitchToOrderTab() { SwitchTabs(GuildTabType::Order); }
  void SwitchToSearchTab() { SwitchTabs(GuildTabType::Search); }
  void SwitchToEditTeamTab() { SwitchTabs(GuildTabType::Edit); }
  /// None while it is not there. Tutorials point at panels, tabs and the info button.
  Ref<GuildPanel> FindPanel(std::string_view className) const;
  Ref<SceneObject> GetTabSceneObject(GuildTabType tab) const;
  Ref<SceneObject> GetTeamsTabRootObject() const;
  Ref<SceneObject> InfoButton() const;

 private:
  GuildTabType _activeTabType = GuildTabType::None;
};
