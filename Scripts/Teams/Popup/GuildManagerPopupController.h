#pragma once

#include <functional>
#include <vector>

#include "Scripts/Teams/Popup/GuildTabType.h"
#include "Scripts/UI/Framework/HidesMapDisplay.h"
#include "Scripts/UI/Framework/PopupController.h"

class GuildPanel;
class GuildThemeManager;
class TabAddon;
class Text;
class ToolTipAddon;
struct GuildSystemMessageEvent;
struct NetworkStatusChangedEvent;
struct TeamDataUpdate;
struct TeamEventDataUpdate;
struct TeamMessageUpdateEvent;
struct TeamRequestResponseEvent;
struct TeamRequestSentEvent;
struct TeamUiInteractivityEvent;

/// The team popup, in four tabs. Each page is a panel (`GuildPanel`), made by its class name. The
/// table `Pages` says which one a tab shows.
class GuildManagerPopupController : public PopupController, public HidesMapDisplay {
  FIELDS(PopupController, _headerText, _content, _systemMessage, _infoButton, _teamTab, _orderTab,
         _leaderboardTab, _chatTab)
  METHODS(OnTeamTabClicked, SwitchToOrderTab, SwitchToLeaderboardTab, SwitchToChatTab,
          OnInfoPressed)

 public:
  using PanelCallback = std::function<void(const Ref<GuildPanel>&)>;

  /// Opens the popup, or switches the tab of the open one.
  static void Open(GuildTabType startTabType, int taskCompletedScore = 0);
  static void Open(GuildTabType startTabType, PanelCallback onPanelInitialized);

  /// `taskCompletedScore`: the points of an order just turned in. An open popup only switches its
  /// tab.
  void Init(GuildTabType startTabType, int taskCompletedScore = 0);
  /// Calls back for each panel once it is made.
  void Init(GuildTabType startTabType, PanelCallback onPanelInitialized);

  GuildTabType ActiveTabType() const { return _activeTabType; }
  bool CanSwitchTabs(GuildTabType tab) const;
  /// Does nothing for a tab that the player may not see.
  void SwitchTabs(GuildTabType tab);
  void OnTeamTabClicked();
  void SwitchToOrderTab();
  void SwitchToLeaderboardTab() { SwitchUnlessActive(GuildTabType::Leaderboard); }
  void SwitchToChatTab() { SwitchUnlessActive(GuildTabType::Chat); }
  void SwitchToSearchTab() { SwitchUnlessActive(GuildTabType::Search); }
  void SwitchToEditTeamTab() { SwitchTabs(GuildTabType::Edit); }

  /// Takes no touches until there is an answer. Shows the spinner if that takes long.
  void SetWaiting(bool waiting);
  void OnInfoPressed();
  void OnCancel() override { OnCancelWithCallback({}); }
  /// The callback runs when the popup has closed.
  void OnCancelWithCallback(std::function<void()> callback);
  bool IsHidingMapDisplay() const override;

  /// The points of an order just turned in, which the weekly board shows once.
  int TakeTaskCompletedScore() { return std::exchange(_taskCompletedScore, 0); }

  /// Null until the panel is made. Tutorials point at panels, tabs and the info button.
  Ref<GuildPanel> FindPanel(std::string_view className) const;
  Ref<SceneObject> GetTabSceneObject(GuildTabType tab) const;
  Ref<SceneObject> GetTeamsTabRootObject() const;
  Ref<SceneObject> InfoButton() const { return _infoButton; }

 protected:
  void OnDestroyed() override;

 private:
  template <class Occasion>
  static void InitOpenOrNew(GuildTabType startTabType, Occasion occasion);
  void Listen();
  void SwitchUnlessActive(GuildTabType tab);
  Task<> MakePanels();
  void TakePanel(const Ref<GuildPanel>& panel);
  Ref<GuildPanel> ActivePanel() const;
  void ShowPanel();
  void RefreshTabs(GuildTabType tab);
  void RefreshTabButtons();
  void RefreshChatBadge();
  void SetLocked(bool locked);
  void ShowMap(bool shown);
  void CloseOffline();

  void OnNetworkStatusChanged(const NetworkStatusChangedEvent& event);
  void OnTeamDataUpdated(const TeamDataUpdate& event);
  void OnTeamEventDataUpdated(const TeamEventDataUpdate& event) { RefreshTabs(_activeTabType); }
  void OnSystemMessage(const GuildSystemMessageEvent& event);
  void OnTeamRequestSent(const TeamRequestSentEvent& event);
  void OnTeamRequestResponse(const TeamRequestResponseEvent& event);
  void OnTeamMessagesUpdated(const TeamMessageUpdateEvent& event) { RefreshChatBadge(); }
  void OnInteractivityChanged(const TeamUiInteractivityEvent& event);
  Task<> ShowSystemMessage(std::string message, float delay);

  Ref<Text> _headerText;
  Ref<SceneObject> _content;
  Ref<ToolTipAddon> _systemMessage;
  Ref<SceneObject> _infoButton;
  Ref<TabAddon> _teamTab, _orderTab, _leaderboardTab, _chatTab;

  GuildTabType _activeTabType = GuildTabType::None;
  std::vector<Ref<GuildPanel>> _panels;
  PanelCallback _onPanelInitialized;
  int _taskCompletedScore = 0;
  bool _isOpen = false;
  bool _hidesMap = false;
};
