#include "Scripts/Teams/Boards/GuildGlobalEventLeaderboardPanel.h"

#include <algorithm>

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/EventCountdown.h"
#include "Scripts/Teams/Boards/GlobalFoodTruckTopPlaceDisplay.h"
#include "Scripts/Teams/Boards/GuildTeamChampionshipListItemComponent.h"
#include "Scripts/Teams/Events/TeamGlobalLeaderboardEventManager.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/LayoutHelpers.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(GuildGlobalEventLeaderboardPanel)

namespace {

constexpr int RankBeyondBoard = 501;
constexpr int RanksOnPodium = 5;
constexpr float PollSeconds = 15, BusySeconds = 5;

Ref<TeamGlobalLeaderboardEventManager> Championship() {
  return PlayerEventManager::Get<TeamGlobalLeaderboardEventManager>();
}

/// The championship points of the player's team, even while the team event has no record.
int OwnScore() {
  constexpr auto Known = PlayerKeyValue::Key::GlobalLeaderboardCachedScore;
  if (const auto& event = TeamManager::Instance().TeamEventData())
    PlayerKeyValue::SetIntValue(Known, event->CurrentGlobalEventScore);
  return PlayerKeyValue::GetIntValue(Known);
}

}  // namespace

void GuildGlobalEventLeaderboardPanel::OnCreated() {
  ComponentController::OnCreated();
  _scrollRect->Moved().Add(Bind([this](Vector2) { OnScroll(); }));
}

void GuildGlobalEventLeaderboardPanel::OnActivated() {
  using Panel = GuildGlobalEventLeaderboardPanel;
  ComponentController::OnActivated();
  Events::AddListenerWhileActive(this, &Panel::OnGlobalDataUpdated);
  Events::AddListenerWhileActive(this, &Panel::ScrollToLocalPlayer);
  Events::AddListenerWhileActive(this, &Panel::OnOrientationChanged);
  StartRoutine(&Panel::Refresher);
}

void GuildGlobalEventLeaderboardPanel::Init() {
  Refresh();
  if (_timerBlock->IsActive()) StartTimer();
  ComponentController::Init();
}

void GuildGlobalEventLeaderboardPanel::StartTimer() {
  _timer->Object()->SetActive(true);
  ShowTimeLeft(_timer, Championship(), CustomTimer::FormatTimeType::EVENTPOPUP, Bind([this] {
                 _timer->Object()->SetActive(false);
                 _timerDescriptionText->SetText(Localize("Guild_Championship_Chat_Copy_End"));
               }));
}

/// One fetch after another, until one fails.
Task<> GuildGlobalEventLeaderboardPanel::Refresher() {
  for (;;) {
    co_await Seconds(PollSeconds);
    while (_isFetching) co_await Seconds(BusySeconds);
    _isFetching = true;
    Championship()->GetLeaderboard(Bind([this] { _isFetching = false; }));
  }
}

// What the board shows.

/// Without a championship, `GetLeaderboard` raises the next update at once, hence the guard.
void GuildGlobalEventLeaderboardPanel::Refresh() {
  if (!Championship() || std::exchange(_isRefreshing, true)) return;
  const auto& board = Championship()->GlobalData;
  _timerBlock->SetActive(Championship()->CurrentEvent() || board);
  bool hasTeams = board && !board->Leaderboard.empty();
  _ongoingRoot->SetActive(hasTeams);
  _noDataRoot->SetActive(!hasTeams);
  if (hasTeams)
    ShowBoard();
  else
    ShowWhenItOpens();
  if (!board) Championship()->GetLeaderboard();
  _isRefreshing = false;
}

void GuildGlobalEventLeaderboardPanel::ShowBoard() {
  AddPlayerTeam();
  bool isFirst = _items.empty();
  while (_items.size() < Championship()->GlobalData->Leaderboard.size())
    _items.push_back(Templates::Make<GuildTeamChampionshipListItemComponent>(
        "GuildTeamChampionshipListItemComponent", _content));
  RefreshAllComponents();
  if (isFirst && IsActive()) AnimateInAllTrucks();
  _particles->SetActive(!Championship()->IsEventActive());
  if (IsActive()) StartRoutine(&GuildGlobalEventLeaderboardPanel::ShowRowsInView);
}

void GuildGlobalEventLeaderboardPanel::ShowWhenItOpens() {
  EventConfig next = Championship()->GetEventAfterCurrent();
  bool isLocked = next && !Championship()->IsUnlocked(next);
  _noDataText->SetText(isLocked ? Localize("Msg_Championship_Locked", next->UnlockLevelId)
                                : Localize("Msg_Championship_None"));
  _noDataHint->SetText(
      Localize(isLocked ? "Msg_Championship_Locked_Hint" : "Msg_Championship_None_Hint"));
}

/// Waits until new rows are laid out.
Task<> GuildGlobalEventLeaderboardPanel::ShowRowsInView() {
  co_await EndOfFrame();
  OnScroll();
}

void GuildGlobalEventLeaderboardPanel::AddPlayerTeam() {
  auto& teams = Championship()->GlobalData->Leaderboard;
  if (!TeamManager::Instance().HasTeam() ||
      std::ranges::any_of(teams, GuildTeamChampionshipListItemComponent::IsPlayerTeam))
    return;
  const auto& own = TeamManager::Instance().TeamData();
  GlobalEventLeaderboardEntry team;
  team.UserId = TeamManager::Instance().TeamId();
  team.Name = own ? own->Name : "";
  team.Score = OwnScore();
  team.Rank = RankBeyondBoard;
  team.TeamData = GlobalTeamData{.SymbolId = own ? own->SymbolId : "",
                                 .LatestGlobalEventRank = RankBeyondBoard};
  teams.push_back(std::move(team));
}

void GuildGlobalEventLeaderboardPanel::RefreshAllComponents() {
  const auto& teams = Championship()->GlobalData->Leaderboard;
  auto spinner = Bind([this](bool enabled) { EnableLoadingSpinner(enabled); });
  auto place = _firstThroughFifthTrucks.begin();
  _localUserMain = nullptr;
  for (std::size_t i = 0; i < _items.size(); ++i) {
    _items[i]->Object()->SetActive(i < teams.size());
    if (i >= teams.size()) continue;
    bool isOwn = GuildTeamChampionshipListItemComponent::IsPlayerTeam(teams[i]);
    _items[i]->AnimateRefresh(teams[i], isOwn, spinner);
    if (isOwn) {
      _localUserMain = _items[i];
      for (const Row& copy : {_localUserTop, _localUserBottom})
        copy->AnimateRefresh(teams[i], true);
    }
    if (teams[i].Rank <= RanksOnPodium && place != _firstThroughFifthTrucks.end()) {
      (*place)->Refresh(teams[i], !(*place)->IsInitialized(), spinner);
      ++place;
    }
  }
}

void GuildGlobalEventLeaderboardPanel::AnimateInAllTrucks() {
  float delay = 0;
  for (const auto& place : _firstThroughFifthTrucks) {
    if (!place->IsInitialized()) return;
    place->AnimateIn(delay);
    delay += 0.25f;
  }
}

void GuildGlobalEventLeaderboardPanel::EnableLoadingSpinner(bool enabled) {
  if (auto popup = UIManager::Instance()->GetActivePopup<GuildManagerPopupController>())
    popup->SetWaiting(enabled);
}

// Scrolling.

/// Hides rows that are out of sight. On a wide screen, the podium is beside the rows and stays in
/// place.
void GuildGlobalEventLeaderboardPanel::OnScroll() {
  if (GameCanvas::Instance()->IsLandscape())
    _podium->SetAnchoredPosition(
        {_podium->AnchoredPosition().x, -_scrollRect->Content()->AnchoredPosition().y});
  int side = _localUserMain ? RectTransformHelpers::IsChildWithinVerticalViewport(
                                  *_viewport, *_localUserMain->Get<Rectangle>())
                            : 0;
  _localUserTop->Object()->SetActive(side > 0);
  _localUserBottom->Object()->SetActive(side < 0);
  for (const Row& row : _items)
    row->Object()->Children().front()->SetActive(
        RectTransformHelpers::IsInScreenBounds(*row->Get<Rectangle>()));
}

void GuildGlobalEventLeaderboardPanel::OnOrientationChanged(const UIOrientationChangedEvent&) {
  StartRoutine(&GuildGlobalEventLeaderboardPanel::ShowRowsInView);
}

void GuildGlobalEventLeaderboardPanel::ScrollToLocalPlayer(const GlobalGuildScrollToLocalTeam&) {
  if (_localUserMain) _scrollRect->Show(*_localUserMain->Get<Rectangle>());
}
