#include "Scripts/LiveEvents/CupcakeRun/EndOfContentLeaguePopup.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/LevelFlow/PreLevel/PreLevelPopupController.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/CupcakeRun/PlayerRankComponentController.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/EventCountdown.h"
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
  ShowTimeLeft(_timeLeft, League(), CustomTimer::FormatTimeType::EVENTPOPUP);
  League()->GetLeaderboard();
}

void EndOfContentLeaguePopupController::OnPlay() {
  int level = League()->GetCurrentEventLevel();
  if (level > 0) PreLevelPopupController::OpenPopup(level, MetaGameMode::LEAGUE, {});
  ClosePopup();
}

// Rows.

void EndOfContentLeaguePopupController::OnLeaderboardUpdate(const LeagueLeaderboardUpdate&) {
  const auto& data = League()->Data();
  if (!data || data->Leaderboard.empty()) return;
  _rows.Clear();
  std::vector<LeagueLeaderboardEntry> entries = data->Leaderboard;
  const LeagueLeaderboardEntry* own = data->OwnEntry();
  std::string ownId = own ? own->UserId : "";
  std::ranges::stable_sort(entries, {}, &LeagueLeaderboardEntry::Rank);
  for (const LeagueLeaderboardEntry& entry : entries) AddRow(entry, own && entry.UserId == ownId);
  _rows.WhenComplete([this] { ShowRows(); });
}

void EndOfContentLeaguePopupController::AddRow(const LeagueLeaderboardEntry& entry, bool isOwn) {
  _rows.Add<PlayerRankComponentController>(
      _leaderboardContent, [=, this](const Ref<PlayerRankComponentController>& row) {
        row->Init(entry);
        if (isOwn) _ownRow = row;
      });
}

void EndOfContentLeaguePopupController::ShowRows() {
  if (_ownRow) _leaderboardScrollView->Show(*_ownRow->Get<Rectangle>());
  _dataLoaded.SetValue(true);
}

// Changes while the popup is open.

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
