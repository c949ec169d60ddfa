#include "Scripts/Teams/Popup/GuildManagerPopupController.h"

#include <algorithm>
#include <optional>

#include "Engine/Data/Register.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Input/Touch.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Teams/Events/OrderEvents.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Events/TeamGlobalLeaderboardEventManager.h"
#include "Scripts/Teams/Kit/TeamPopup.h"
#include "Scripts/Teams/Popup/GuildPanel.h"
#include "Scripts/Teams/Popup/GuildSystemMessageEvent.h"
#include "Scripts/Teams/Popup/GuildThemeManager.h"
#include "Scripts/Teams/Screens/GuildAboutMyTeamPopupController.h"
#include "Scripts/Teams/Screens/GuildInformationPopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Kit/TabAddon.h"
#include "Scripts/UI/Popups/CommonPopups.h"
#include "Scripts/UI/Tooltips/GuildTabSwitchedEvent.h"
#include "Scripts/UI/Tooltips/ToolTipAddon.h"
#include "Scripts/UI/Tooltips/TooltipController.h"

REGISTER(GuildManagerPopupController)

namespace {

using enum GuildTabType;
using InfoPage = GuildInformationPopupController::InfoPage;

constexpr float FadeTime = 0.5f;

/// In the order in which they are made.
constexpr const char* Panels[] = {"GuildMyTeamPanel",      "GuildOrdersPanel", "GuildMessagePanel",
                                  "GuildLeaderboardPanel", "GuildChatPanel",   "GuildTeamsPanel"};

struct Page {
  GuildTabType tab;
  const char* panel;
  const char* title;
  InfoPage help;  // behind the info button
};
constexpr Page Pages[] = {
    {MyTeam, "GuildMyTeamPanel", "Title_Guilds_My_Team", InfoPage::Team_Create},
    {Order, "GuildOrdersPanel", "Title_Guilds_Orders", InfoPage::Truck_Challenge},
    {Leaderboard, "GuildLeaderboardPanel", "Title_Guilds_Leaderboard", InfoPage::Leaderboard},
    {Chat, "GuildChatPanel", "Title_Guilds_Chat", InfoPage::Chat},
    {Edit, "GuildTeamsPanel", "Title_Guilds_Teams", InfoPage::Team_Create},
    {Search, "GuildTeamsPanel", "Title_Guilds_Teams", InfoPage::Team_Search},
    {Create, "GuildTeamsPanel", "Title_Guilds_Teams", InfoPage::Team_Create},
};

const Page* FindPage(GuildTabType tab) {
  const Page* page = std::ranges::find(Pages, tab, &Page::tab);
  return page == std::end(Pages) ? nullptr : page;
}

/// Whether the page is one of the team tab's.
bool IsOfTeamTab(GuildTabType tab) {
  return tab == MyTeam || tab == Edit || tab == Search || tab == Create;
}

Ref<TeamEventManager> Orders() { return PlayerEventManager::Get<TeamEventManager>(); }

/// Null while the interface is being destroyed.
Ref<MapHUD> MapDisplay() { return UIManager::Exists() ? UIManager::Instance()->MapHUD() : nullptr; }

void RefreshTeamEventData() {
  if (TeamManager::Instance().HasTeam()) TeamManager::Instance().GetTeamEventData();
}
}  // namespace

template <class Occasion>
void GuildManagerPopupController::InitOpenOrNew(GuildTabType startTabType, Occasion occasion) {
  auto open = UIManager::Instance()->GetActivePopup<GuildManagerPopupController>();
  if (open && !open->IsClosing())
    open->Init(startTabType, std::move(occasion));
  else
    ShowPopup<GuildManagerPopupController>(startTabType, std::move(occasion));
}

void GuildManagerPopupController::Open(GuildTabType startTabType, int taskCompletedScore) {
  InitOpenOrNew(startTabType, taskCompletedScore);
}

void GuildManagerPopupController::Open(GuildTabType startTabType, PanelCallback callback) {
  InitOpenOrNew(startTabType, std::move(callback));
}

void GuildManagerPopupController::Init(GuildTabType startTabType, PanelCallback callback) {
  _onPanelInitialized = std::move(callback);
  Init(startTabType);
  for (const Ref<GuildPanel>& panel : std::vector(_panels)) _onPanelInitialized(panel);
}

void GuildManagerPopupController::Init(GuildTabType startTabType, int taskCompletedScore) {
  _taskCompletedScore = taskCompletedScore;
  if (std::exchange(_isOpen, true)) return SwitchTabs(startTabType);
  // A filled order is turned in first, in a popup of its own.
  if (TeamManager::Instance().HasTeam() && Orders() && Orders()->TryTaskCompleteSequence())
    return OnCancel();
  if (GameManager::IsGameOffline()) return CloseOffline();

  PopupController::Init();
  Listen();
  _systemMessage->Init(true);
  TeamManager::Instance().GetTeamData([](bool) { RefreshTeamEventData(); });
  PlayerEventManager::Get<TeamGlobalLeaderboardEventManager>()->GetLeaderboard();
  if (auto theme = Get<GuildThemeManager>()) theme->LoadTheme();
  SwitchTabs(startTabType);
  StartRoutine(&GuildManagerPopupController::MakePanels);
  ShowMap(false);
}

void GuildManagerPopupController::Listen() {
  using Popup = GuildManagerPopupController;
  Events::AddListener(this, &Popup::OnNetworkStatusChanged);
  Events::AddListener(this, &Popup::OnTeamDataUpdated);
  Events::AddListener(this, &Popup::OnTeamEventDataUpdated);
  Events::AddListener(this, &Popup::OnSystemMessage);
  Events::AddListener(this, &Popup::OnTeamRequestSent);
  Events::AddListener(this, &Popup::OnTeamRequestResponse);
  Events::AddListener(this, &Popup::OnTeamMessagesUpdated);
  Events::AddListener(this, &Popup::OnInteractivityChanged);
  Input::FingerLanded().Add(Bind([](const Finger&) { Events::Raise(ToolTipPressedEvent()); }));
}

// Panels.

/// Makes one panel per frame, while the popup opens.
Task<> GuildManagerPopupController::MakePanels() {
  for (const char* name : Panels) {
    const Class* panel = Class::Find(name);
    if (!panel) continue;
    Ref<ComponentController> made =
        co_await UIManager::Instance()->AddComponentAsync(panel, _content, {});
    if (made) TakePanel(static_cast<GuildPanel*>(made.Get()));
    co_await NextFrame();
  }
}

void GuildManagerPopupController::TakePanel(const Ref<GuildPanel>& panel) {
  panel->Object()->SetActive(false);
  _panels.push_back(panel);
  panel->OnMade();
  if (panel == ActivePanel()) ShowPanel();
  if (_onPanelInitialized) _onPanelInitialized(panel);
}

Ref<GuildPanel> GuildManagerPopupController::FindPanel(std::string_view className) const {
  auto panel = std::ranges::find_if(
      _panels, [&](const Ref<GuildPanel>& each) { return each->GetClass().Name() == className; });
  return panel == _panels.end() ? nullptr : *panel;
}

Ref<GuildPanel> GuildManagerPopupController::ActivePanel() const {
  const Page* page = FindPage(_activeTabType);
  if (!page) return nullptr;
  bool hasOrders = Orders() && Orders()->IsEventActive() && TeamManager::Instance().TeamEventData();
  bool hasNoOrders = _activeTabType == Order && !hasOrders;
  return FindPanel(hasNoOrders ? "GuildMessagePanel" : page->panel);
}

void GuildManagerPopupController::ShowPanel() {
  Ref<GuildPanel> shown = ActivePanel();
  for (const Ref<GuildPanel>& panel : _panels) {
    if (panel != shown) panel->Object()->SetActive(false);
  }
  if (!shown) return;
  if (auto theme = Get<GuildThemeManager>()) theme->SetOrdersPanelTheme(shown);
  shown->Init(this, _activeTabType);
  shown->Object()->SetActive(true);
}

// Tabs.

bool GuildManagerPopupController::CanSwitchTabs(GuildTabType tab) const {
  const TeamManager& teams = TeamManager::Instance();
  switch (tab) {
    case None:
      return false;
    case MyTeam:
      return teams.IsTeamUnlocked() && teams.HasTeam();
    case Order:
    case Chat:
      return teams.HasTeam();
    case Leaderboard:
      return true;
    case Edit:
      return teams.IsTeamLeader();
    case Search:
    case Create:
      return !teams.HasTeam();
  }
}

void GuildManagerPopupController::SwitchTabs(GuildTabType tab) {
  if (!CanSwitchTabs(tab)) return;
  _activeTabType = tab;
  RefreshTabs(tab);
  if (Ref<MapHUD> display = MapDisplay()) display->HideCoinsOnlyCounter(0, 0);
  _infoButton->SetActive(tab != MyTeam);
  const char* title = FindPage(tab)->title;
  _headerText->SetText(*title ? Localize(title) : "");
  ShowPanel();
  TooltipController::Instance()->DestroyExistingTooltips();
  Events::Raise(GuildTabSwitchedEvent());
}

void GuildManagerPopupController::SwitchUnlessActive(GuildTabType tab) {
  if (tab != _activeTabType) SwitchTabs(tab);
}

void GuildManagerPopupController::OnTeamTabClicked() {
  if (!IsOfTeamTab(_activeTabType)) SwitchTabs(TeamManager::Instance().HasTeam() ? MyTeam : Search);
}

/// The open tab also changes its panel if an event has begun or ended meanwhile.
void GuildManagerPopupController::SwitchToOrderTab() {
  if (_activeTabType != Order) return SwitchTabs(Order);
  Ref<GuildPanel> orders = FindPanel("GuildOrdersPanel");
  if (!orders || !orders->Object()->IsActive()) ShowPanel();
}

void GuildManagerPopupController::RefreshTabs(GuildTabType tab) {
  _teamTab->ToggleTab(IsOfTeamTab(tab));
  _orderTab->ToggleTab(tab == Order);
  _leaderboardTab->ToggleTab(tab == Leaderboard);
  _chatTab->ToggleTab(tab == Chat);
  RefreshTabButtons();
  for (const Ref<TabAddon>& each : {_teamTab, _orderTab, _leaderboardTab}) each->UpdateBadge(false);
  RefreshChatBadge();
}

void GuildManagerPopupController::RefreshChatBadge() {
  int unseen = PlayerKeyValue::GetIntValue(PlayerKeyValue::Key::UnseenChatMessageCount);
  _chatTab->UpdateBadge(unseen > 0);
}

void GuildManagerPopupController::RefreshTabButtons() {
  _teamTab->ToggleTabButtonInteractive(CanSwitchTabs(MyTeam) || CanSwitchTabs(Search) ||
                                       CanSwitchTabs(Edit));
  _orderTab->ToggleTabButtonInteractive(CanSwitchTabs(Order));
  _leaderboardTab->ToggleTabButtonInteractive(true);
  _chatTab->ToggleTabButtonInteractive(CanSwitchTabs(Chat));
}

// Events.

/// After joining, leaving or losing a right, the player may have to leave the tab.
void GuildManagerPopupController::OnTeamDataUpdated(const TeamDataUpdate&) {
  if (_activeTabType == None || CanSwitchTabs(_activeTabType)) return RefreshTabs(_activeTabType);
  SwitchTabs(TeamManager::Instance().HasTeam() ? MyTeam : Search);
}

void GuildManagerPopupController::SetWaiting(bool waiting) {
  SetLoadingSpinnerEnabled(waiting);
  SetLocked(waiting);
}

void GuildManagerPopupController::OnTeamRequestSent(const TeamRequestSentEvent&) {
  SetWaiting(true);
}

void GuildManagerPopupController::OnTeamRequestResponse(const TeamRequestResponseEvent& event) {
  if (event.Success) TeamManager::Instance().HasTeam() ? SwitchTabs(MyTeam) : SwitchToSearchTab();
  SetWaiting(false);
}

void GuildManagerPopupController::OnInteractivityChanged(const TeamUiInteractivityEvent& event) {
  SetLocked(!event.Enabled);
}

/// Also locks the back key.
void GuildManagerPopupController::SetLocked(bool locked) {
  if (IsClosing()) return;
  SetInteractablesEnabled(!locked);
  Get<CanvasGroup>()->SetInteractable(!locked);
  if (!locked) RefreshTabButtons();
}

void GuildManagerPopupController::OnSystemMessage(const GuildSystemMessageEvent& event) {
  StartRoutine(&GuildManagerPopupController::ShowSystemMessage, event.Message, event.Delay);
}

/// Shows nothing if the player leaves the tab meanwhile.
Task<> GuildManagerPopupController::ShowSystemMessage(std::string message, float delay) {
  GuildTabType tab = _activeTabType;
  if (delay > 0) co_await Seconds(delay);
  // The failed request's popup or spinner would cover the message, and close it with itself.
  const UIManager& interface = *UIManager::Instance();
  while (interface.IsPopupActive<TeamPopup>() ||
         interface.IsPopupActive<SpinnerOverlayPopupController>())
    co_await NextFrame();
  _systemMessage->Close();  // hides the previous message
  co_await NextFrame();
  if (_activeTabType != tab) co_return;
  _systemMessage->SetToolTipText(message);
  _systemMessage->OnToolTipPressed();
}

void GuildManagerPopupController::OnInfoPressed() {
  Ref<GuildPanel> panel = ActivePanel();
  const Page* page = FindPage(_activeTabType);
  if (!page || (panel && panel->ShowInformation())) return;
  if (_activeTabType == MyTeam && TeamManager::Instance().HasTeam())
    ShowPopup<GuildAboutMyTeamPopupController>(Ref<GuildManagerPopupController>(this));
  else
    ShowPopup<GuildInformationPopupController>(page->help);
}

// Closing.

void GuildManagerPopupController::OnNetworkStatusChanged(const NetworkStatusChangedEvent& event) {
  if (!event.IsOffline || IsClosing()) return;
  Graph::RaiseAll("OFFLINE");
  CloseOffline();
}

void GuildManagerPopupController::CloseOffline() {
  OnCancel();
  GameManager::Instance()->OpenOnlineRequiredPopup();
}

void GuildManagerPopupController::OnCancelWithCallback(std::function<void()> callback) {
  if (Ref<MapHUD> display = MapDisplay()) {
    display->HideCoinsOnlyCounter(0, 0);
    display->RefreshBadges();
  }
  ClosePopup([self = Ref<GuildManagerPopupController>(this), callback = std::move(callback)] {
    if (self) self->ShowMap(true);
    Events::Raise(TallyLives());
    if (callback) callback();
  });
}

void GuildManagerPopupController::ShowMap(bool shown) {
  if (std::exchange(_hidesMap, !shown) == !shown) return;
  if (Ref<MapHUD> display = MapDisplay()) {
    if (!shown) display->UpdateNewGuildIcon(false);
    display->ShowMapHUDUI(shown);
  }
  if (CharacterManager::Exists()) CharacterManager::Instance()->ShowCharacters(shown, FadeTime);
}

/// Events with their own scene have their own display, which stays.
bool GuildManagerPopupController::IsHidingMapDisplay() const {
  return _hidesMap && !MetaGameModeUtils::IsEventOnScene();
}

void GuildManagerPopupController::OnDestroyed() {
  ShowMap(true);  // even if other code destroys the popup
  PopupController::OnDestroyed();
}

// What tutorials point at.

Ref<SceneObject> GuildManagerPopupController::GetTabSceneObject(GuildTabType tab) const {
  Ref<GuildPanel> teams = FindPanel("GuildTeamsPanel");
  switch (tab) {
    case MyTeam:
      return _teamTab->Object();
    case Order:
      return _orderTab->Object();
    case Leaderboard:
      return _leaderboardTab->Object();
    case Chat:
      return _chatTab->Object();
    case Search:
      return teams ? teams->FindForTutorial("SearchBar") : nullptr;
    default:
      return nullptr;
  }
}

Ref<SceneObject> GuildManagerPopupController::GetTeamsTabRootObject() const {
  Ref<GuildPanel> teams = FindPanel("GuildTeamsPanel");
  return teams ? teams->FindForTutorial("TabsRoot") : nullptr;
}
