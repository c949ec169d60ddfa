#include "Scripts/LiveEvents/Leagues/LeaguePopup.h"

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/PicturesAhead.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Hub/EventCountdown.h"
#include "Scripts/LiveEvents/Leagues/CommonLeaderboard.h"
#include "Scripts/LiveEvents/Leagues/LeagueTiers.h"
#include "Scripts/LiveEvents/Leagues/SinglePlayerLeagueAllTiersPopupController.h"
#include "Scripts/LiveEvents/Leagues/SinglePlayerLeagueProgressionPopupController.h"
#include "Scripts/LiveEvents/Leagues/SinglePlayerRankComponentController.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Kit/CustomTimer.h"

REGISTER(LeaguePopup)

void LeaguePopup::Init(bool fetchNewLeaderboard) {
  PopupController::Init();
  ShowTimeLeft(_timer, League(), CustomTimer::FormatTimeType::EVENTPOPUP);
  ShowBadge(PlayerEventManager::Instance()->LeagueTier);
  _zones = LeagueZones::OfTier(PlayerEventManager::Instance()->LeagueTier);
  if (!fetchNewLeaderboard) return OnLeagueLeaderboardUpdated();
  LeaderboardLoaded(false);
  FollowLeaderboard();
  Events::AddListener(this, &LeaguePopup::OnOfflineStateChanged);
  _offlineScrim->SetActive(GameManager::IsGameOffline());
  League()->SyncLocalPlayerDataIfNeeded();
  League()->GetLeaderboard();
}

void LeaguePopup::InitWithCustomEntries(std::vector<Entry> customEntries) {
  _customEntries = std::move(customEntries);
  Init(false);
}

void LeaguePopup::InitWithSpecificData(const LeagueResult& result,
                                       std::function<void()> invokeOnClose, float timeToClose) {
  PopupController::Init();
  _timer->Init(
      {.isExpiredCheck = [] { return true; }, .expiredTextKey = "Msg_Results", .showIcon = false});
  _timer->StartTimer();
  ShowBadge(PlayerEventManager::Instance()->LeagueTier);
  _tierName->Object()->SetActive(false);  // it names the next tier, not the list's
  _rankBadge->SetMaterial(Assets::Get<Material>("Grey"));
  _rankButton->SetInteractable(false);
  _zones = LeagueZones::OfTier(result.tier);
  if (League()) League()->ForgetClimb();  // the league is over
  ShowRows(result.entries, result.partitionSize,
           result.collectionPiece.empty() ? GetCollectionPiece() : result.collectionPiece, false);
  if (!invokeOnClose) return;
  _closeButton->SetActive(false);
  StartRoutine(&LeaguePopup::CloseAfter, timeToClose, std::move(invokeOnClose));
}

Task<> LeaguePopup::CloseAfter(float seconds, std::function<void()> invokeOnClose) {
  co_await PicturesArrive(Object());
  co_await Seconds(seconds);
  invokeOnClose();
  OnCancel();
}

void LeaguePopup::OnDestroyed() {
  Ref<CommonLeaderboard> league = League();
  if (league) {
    if (_isClimbing) league->ForgetClimb();
    league->UpdateCachedLeaderboard(true);  // the player has seen it
  }
  PopupController::OnDestroyed();
}

void LeaguePopup::OpenRankPopup() { ShowPopup<SinglePlayerLeagueAllTiersPopupController>(); }

void LeaguePopup::ShowBadge(int tier) {
  if (auto* badge = NearestOfTier(_rankBadgeSprites, tier)) _rankBadge->SetSprite(*badge);
  _tierName->SetText(SinglePlayerLeagueProgressionPopupController::GetTextForTier(tier));
}

void LeaguePopup::OnOfflineStateChanged(const NetworkStatusChangedEvent& event) {
  _offlineScrim->SetActive(event.IsOffline);
  if (!event.IsOffline && League()) League()->GetLeaderboard();
}

// The list.

void LeaguePopup::OnLeagueLeaderboardUpdated() {
  Ref<CommonLeaderboard> league = League();
  bool isOwn = _customEntries.empty();
  if (!league || !league->BaseCurrentEvent() || (isOwn && !league->LeagueData())) {
    GameManager::Instance()->OpenNetworkErrorPopup();
    return OnCancel();
  }
  ShowRows(isOwn ? league->LeagueData()->Leaderboard : _customEntries,
           league->CurrentLeague()->PartitionSize, GetCollectionPiece(), true);
  _offlineScrim->SetActive(GameManager::IsGameOffline());
}

void LeaguePopup::ShowRows(const std::vector<Entry>& entries, int partitionSize,
                           const std::string& collectionPiece, bool enableRewardIcon) {
  ClearLeaderboardComponents();
  _rowCount = static_cast<int>(entries.size());
  _lowestRank = 0;
  for (const Entry& entry : entries) _lowestRank = std::max(_lowestRank, entry.Rank);
  _zones.FitTo(partitionSize, _rowCount);

  // A climb starts at a copy of the player's row, in the old place.
  Ref<CommonLeaderboard> league = League();
  const Entry* climber = enableRewardIcon && league && league->ShouldAnimateToNewPosition
                             ? league->LocalUserData()
                             : nullptr;
  for (const Entry& entry : entries) {
    if (climber && entry.Rank > league->PreviousLocalPlayerRank)
      QueueFormerRow(*std::exchange(climber, nullptr), collectionPiece);
    GenerateNewEntry(entry, GetComponentToPlaceEntry(entry.Rank), collectionPiece,
                     enableRewardIcon);
  }
  if (climber) QueueFormerRow(*climber, collectionPiece);
  LeaderboardLoaded(true);
}

void LeaguePopup::ClearLeaderboardComponents() {
  _rows.Clear();
  _localRow = _formerRow = nullptr;
}

Ref<SceneObject> LeaguePopup::GetComponentToPlaceEntry(int rank) const {
  switch (_zones.Of(rank, _lowestRank, _rowCount)) {
    case LeagueZone::Up:
      return _movingUp;
    case LeagueZone::Down:
      return _movingDown;
    default:
      return _stayingSame;
  }
}

void LeaguePopup::QueueRow(const Class& type, const Ref<SceneObject>& zone,
                           std::function<void(const Row& row)> fill) {
  _rows.Add(type, zone, [fill = std::move(fill)](const Ref<ComponentController>& row) {
    fill(static_cast<SinglePlayerRankComponentController*>(row.Get()));
  });
}

void LeaguePopup::GenerateNewEntry(const Entry& entry, const Ref<SceneObject>& zone,
                                   const std::string& collectionPiece, bool enableRewardIcon) {
  bool isPlayer = entry.UserId == AuthManager::Instance().UserId();
  if (!isPlayer) {
    return QueueRow(RowClass(), zone,
                    [=](const Row& row) { row->Init(entry, collectionPiece, enableRewardIcon); });
  }
  bool isClimbing = enableRewardIcon && League()->ShouldAnimateToNewPosition;
  QueueRow(LocalRowClass(), zone, [=, this](const Row& row) {
    _localRow = row;
    row->Init(entry, collectionPiece, enableRewardIcon, isClimbing ? 0 : 1);
    _flyingRow->Init(entry, collectionPiece, enableRewardIcon);
  });
}

void LeaguePopup::QueueFormerRow(const Entry& entry, const std::string& collectionPiece) {
  Ref<SceneObject> zone = GetComponentToPlaceEntry(League()->PreviousLocalPlayerRank);
  QueueRow(LocalRowClass(), zone, [=, this](const Row& row) {
    _formerRow = row;
    row->Init(entry, collectionPiece, true);
  });
}

void LeaguePopup::LeaderboardLoaded(bool isLoaded) {
  _loadingSpinner->SetActive(!isLoaded);
  _movingUp->Parent()->SetActive(isLoaded && _zones.hasUp);
  _stayingSame->Parent()->SetActive(isLoaded);
  _movingDown->Parent()->SetActive(isLoaded && _zones.hasDown);
  if (!isLoaded || _climb.IsRunning()) return;
  Ref<CommonLeaderboard> league = League();
  if (league && league->ShouldAnimateToNewPosition)
    _climb = StartRoutine(&LeaguePopup::PlayMoveInAnimationAfterDelay);
  else if (!_centering)
    _centering = StartRoutine(&LeaguePopup::CenterPlayerRankInScrollList);
}

/// Runs only once: later updates leave the list where the player has scrolled it.
Task<> LeaguePopup::CenterPlayerRankInScrollList() {
  co_await Until([this] { return static_cast<bool>(_localRow); });
  co_await EndOfFrame();
  if (_localRow) _list->Show(*_localRow->Get<Rectangle>());
}
