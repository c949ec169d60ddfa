#include "Scripts/LiveEvents/CupcakeRun/EndOfContentLeaguePopup.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelPopupController.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/CupcakeRun/PlayerRankComponentController.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(EndOfContentLeaguePopupController)

static Ref<LeagueEventManager> League() { return PlayerEventManager::Get<LeagueEventManager>(); }

void EndOfContentLeaguePopupController::Open() {
  if (GameManager::IsGameOffline()) return GameManager::Instance()->OpenOnlineRequiredPopup();
  ShowPopup<EndOfContentLeaguePopupController>();
}

void EndOfContentLeaguePopupController::Init() {
  Events::AddListener(this, &EndOfContentLeaguePopupController::OnEventUpdate);
  Events::AddListener(this, &EndOfContentLeaguePopupController::OnLeaderboardUpdate);
  Events::AddListener(this, &EndOfContentLeaguePopupController::OnNetworkChanged);
  _dataLoaded.Changed().Add([this](bool, bool isLoaded) { _loadingSpinner->SetActive(!isLoaded); });
  _dataLoaded.NotifyChanged();
  ShowOffline(GameManager::IsGameOffline());
  PopupController::Init();
  StartRoutine(&EndOfContentLeaguePopupController::ShowTimeLeft);
  League()->GetLeaderboard();
}

Task<> EndOfContentLeaguePopupController::ShowTimeLeft() {
  constexpr auto Form = PlayerClockManager::FormatTimeType::EVENTPOPUP;
  while (auto event = League()->CurrentEvent()) {
    if (event->IsExpired()) {
      _timeLeft->SetText(Localize("Ended"));
      co_return;
    }
    TimeSpan left = PlayerClockManager::TimeLeftUntil(event->EndTimeUtc);
    _timeLeft->SetText(PlayerClockManager::FormatTimeRemaining(Form, left));
    co_await Seconds(0.5);
  }
}

void EndOfContentLeaguePopupController::OnPlay() {
  int level = League()->GetCurrentEventLevel();
  if (level > 0) PreLevelPopupController::OpenPopup(level, MetaGameMode::LEAGUE, {});
  ClosePopup();
}

// Its rows.

void EndOfContentLeaguePopupController::OnLeaderboardUpdate(const LeagueLeaderboardUpdate&) {
  const auto& data = League()->Data();
  if (!data || data->Leaderboard.empty()) return;
  ClearRows();
  std::vector<LeagueLeaderboardEntry> entries = data->Leaderboard;
  const LeagueLeaderboardEntry* own = data->OwnEntry();
  std::string ownId = own ? own->UserId : "";
  std::ranges::stable_sort(entries, {}, &LeagueLeaderboardEntry::Rank);
  for (const LeagueLeaderboardEntry& entry : entries)
    AddRow(entry, own && entry.UserId == ownId, &entry == &entries.back());
}

void EndOfContentLeaguePopupController::ClearRows() {
  ++_listing;
  for (const auto& row : std::exchange(_rows, {}))
    UIManager::Instance()->ReleaseComponent(row->Object());
}

void EndOfContentLeaguePopupController::AddRow(const LeagueLeaderboardEntry& entry, bool isOwn,
                                               bool isLast) {
  UIManager::Instance()->QueueComponent<PlayerRankComponentController>(
      _leaderboardContent,
      [=, self = Ref(this), listing = _listing](Ref<PlayerRankComponentController> row) {
        // One that comes when the list has been made anew would stand in it twice.
        bool isWanted = self && listing == self->_listing;
        if (!isWanted && row) UIManager::Instance()->ReleaseComponent(row->Object());
        if (!isWanted) return;
        if (row) row->Init(entry), self->_rows.push_back(row);
        if (isOwn) self->_ownRow = row;
        if (isLast) self->ShowRows();
      });
}

void EndOfContentLeaguePopupController::ShowRows() {
  if (_ownRow) _leaderboardScrollView->Show(*_ownRow->Get<Rectangle>());
  _dataLoaded.SetValue(true);
}

// What changes while it is open.

void EndOfContentLeaguePopupController::OnEventUpdate(const LeagueEventUpdate&) {
  if (!League()->CurrentEvent()) ClosePopup();
}

void EndOfContentLeaguePopupController::OnNetworkChanged(const NetworkStatusChangedEvent& event) {
  ShowOffline(event.IsOffline);
  if (event.IsOffline) return;
  _dataLoaded.SetValue(false);
  _dataLoaded.NotifyChanged();
  League()->GetLeaderboard();
}

void EndOfContentLeaguePopupController::ShowOffline(bool isOffline) {
  _offlineScrim->SetActive(isOffline);
  if (isOffline) _loadingSpinner->SetActive(false);
}
