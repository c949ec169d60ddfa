#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Quests/Actions/ActionShapes.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Popup/GuildPanel.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"

namespace {

/// None if the popup is closed, or offline, where it is of no use.
Ref<GuildManagerPopupController> OpenTeamPopup() {
  if (GameManager::IsGameOffline()) return nullptr;
  return UIManager::Instance()->GetActivePopup<GuildManagerPopupController>();
}

class CheckUserIsOnTeam : public ImmediateAction {
  FIELDS(ImmediateAction, IsOnTeam)

  void Act() override { Store(IsOnTeam, TeamManager::Instance().HasTeam()); }

  bool IsOnTeam = false;
};
REGISTER(CheckUserIsOnTeam)

class GetTeamName : public ImmediateAction {
  FIELDS(ImmediateAction, JoinedTeamName)

  void Act() override {
    const auto& team = TeamManager::Instance().TeamData();
    Store(JoinedTeamName, team ? team->Name : std::string());
  }

  std::string JoinedTeamName;
};
REGISTER(GetTeamName)

/// Finds something on the team popup. Waits for what its panels show later.
class TeamFTUEFindObject : public GraphAction {
 public:
  INNER_ENUM(TaskObjects, TabsRoot, SearchBar, TeamHubTab, OrdersTab, LeaderboardTab, ChatTab,
             InfoButton, TeamPopup, OrderTag, OrderInfoPanel, LocalUserTeamPanelEntry)
  FIELDS(GraphAction, teamFTUETarget, fsmTarget, offlineEvent)

 private:
  void OnEnter(const Finisher& finish) override { Find(finish); }

  /// Gives up after a while: the event may have just ended, and the player cannot press anything
  /// meanwhile.
  Task<> Find(Finisher finish) {
    constexpr double MostSeconds = 10;
    bool comesLater = teamFTUETarget >= TaskObjects::OrderTag;
    double end = Clock::Unscaled() + MostSeconds;
    auto hasCome = [this] { return !OpenTeamPopup() || Wanted(*OpenTeamPopup()); };
    if (comesLater) co_await Until([=] { return hasCome() || Clock::Unscaled() > end; });
    if (!OpenTeamPopup() || (comesLater && !hasCome()))
      Send(offlineEvent);
    else if (Ref<SceneObject> found = Wanted(*OpenTeamPopup()))
      Store(fsmTarget, found);
    else
      DebugLog::LogError(Format("FTUE Find Object Failed - {0}", teamFTUETarget));
    finish();
  }

  Ref<SceneObject> Wanted(const GuildManagerPopupController& popup) const {
    switch (teamFTUETarget) {
      case TaskObjects::TabsRoot:
        return popup.GetTeamsTabRootObject();
      case TaskObjects::SearchBar:
        return popup.GetTabSceneObject(GuildTabType::Search);
      case TaskObjects::TeamHubTab:
        return popup.GetTabSceneObject(GuildTabType::MyTeam);
      case TaskObjects::OrdersTab:
        return popup.GetTabSceneObject(GuildTabType::Order);
      case TaskObjects::LeaderboardTab:
        return popup.GetTabSceneObject(GuildTabType::Leaderboard);
      case TaskObjects::ChatTab:
        return popup.GetTabSceneObject(GuildTabType::Chat);
      case TaskObjects::InfoButton:
        return popup.InfoButton();
      case TaskObjects::TeamPopup:
        return popup.Object();
      case TaskObjects::OrderTag:
        return OnPanel(popup, "GuildOrdersPanel", "OrderTag");
      case TaskObjects::OrderInfoPanel:
        return OnPanel(popup, "GuildOrdersPanel", "OrderInfoPanel");
      case TaskObjects::LocalUserTeamPanelEntry:
        return OnPanel(popup, "GuildMyTeamPanel", "LocalUser");
    }
  }

  static Ref<SceneObject> OnPanel(const GuildManagerPopupController& popup, const char* panelClass,
                                  const char* part) {
    Ref<GuildPanel> panel = popup.FindPanel(panelClass);
    return panel ? panel->FindForTutorial(part) : nullptr;
  }

  TaskObjects teamFTUETarget = TaskObjects::TabsRoot;
  Ref<SceneObject> fsmTarget;
  std::string offlineEvent;
};
REGISTER(TeamFTUEFindObject)

/// Fails if the popup closes, or if the player cannot open the tab any more: a leader may have
/// removed them from the team.
class TeamFTUEWaitForTab : public GraphAction {
  FIELDS(GraphAction, tabType, failEvent)

  void OnEnter(const Finisher& finish) override { Wait(finish); }

  Task<> Wait(Finisher finish) {
    auto popup = UIManager::Instance()->GetActivePopup<GuildManagerPopupController>();
    auto isOpen = [=, this] { return popup && popup->ActiveTabType() == tabType; };
    co_await Until([=, this] { return isOpen() || !popup || !popup->CanSwitchTabs(tabType); });
    if (!isOpen()) Send(failEvent);
    finish();
  }

  GuildTabType tabType = GuildTabType::None;
  std::string failEvent;
};
REGISTER(TeamFTUEWaitForTab)

/// Lifts the join buttons of as many rows as the screen shows, until the state is left.
class TeamFtueScrimTeamButtons : public GraphAction {
  FIELDS(GraphAction)

  void OnEnter(const Finisher& finish) override {
    Lift(true);
    Events::AddListener(this, &TeamFtueScrimTeamButtons::OnTurned);
    finish();
  }
  void OnExit() override { Lift(false); }
  void OnTurned(const UIOrientationChangedEvent&) { Lift(true); }

  static void Lift(bool isLifted) {
    Events::Raise(TeamJoinScrimEvent{.maxTeamCount = RowsOnScreen(), .scrim = isLifted});
  }

  static int RowsOnScreen() {
    using enum AspectRatio;
    if (!GameCanvas::Exists()) return 0;
    switch (GameCanvas::Instance()->Ratio()) {
      case NineByTwentyOne:
      case TwentyOneByNine:
        return 0;
      case FourByThree:
        return 6;
      case SixteenByTen:
      case SixteenByNine:
        return 5;
      case EighteenAndHalfByNine:
      case EightTwelveAndThreeSeventyFive:
        return 4;
      default:
        return 8;
    }
  }
};
REGISTER(TeamFtueScrimTeamButtons)

}  // namespace
