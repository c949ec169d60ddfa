#include "Scripts/LiveEvents/Leagues/CommonLeaderboard.h"

#include <algorithm>

#include "Engine/Data/Json.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Economy/FreeBundle.h"
#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/UnseenPrizes.h"
#include "Scripts/LiveEvents/Framework/JoinedEvent.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

using Rows = std::vector<CommonLeagueLeaderboardEntry>;

const CommonLeagueLeaderboardEntry* OwnRowIn(const std::optional<CommonLeagueData>& data) {
  if (!data) return nullptr;
  auto own = std::ranges::find(data->Leaderboard, AuthManager::Instance().UserId(),
                               &CommonLeagueLeaderboardEntry::UserId);
  return own == data->Leaderboard.end() ? nullptr : &*own;
}

constexpr int NoRank = -1;

int OwnRankIn(const std::optional<CommonLeagueData>& data) {
  const CommonLeagueLeaderboardEntry* own = OwnRowIn(data);
  return own ? own->Rank : NoRank;
}

/// None if there is no readable copy.
std::optional<CommonLeagueData> ReadCopy(PlayerKeyValue::Key key) {
  JsonError error;
  const Value stored = ParseJson(PlayerKeyValue::GetStringValue(key, "null"), &error);
  if (error) DebugLog::LogError("The last-seen leaderboard cannot be read: " + error.text);
  return stored.IsMap() ? std::optional(DataConverter::ToObject<CommonLeagueData>(stored))
                        : std::nullopt;
}

bool AreAllEqual(const Rows& rows) {
  return std::ranges::all_of(rows, [&](const auto& row) { return row.Score == rows[0].Score; });
}

}  // namespace

CommonLeaderboard::CommonLeaderboard(const EventFamilyTraits& family, const LeagueTraits& league)
    : EventFamily(family), _league(league) {
  TryLoadCachedLeaderboard();
  Events::AddListener(this, &CommonLeaderboard::OnAuthEvent);
  Events::AddListener(this, &CommonLeaderboard::OnPlayerReset);
  Events::AddListener(this, &CommonLeaderboard::OnRecordReplaced);
  Events::AddListener(this, &CommonLeaderboard::OnNetworkStatusChanged);
}

void CommonLeaderboard::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::BackendIdentityChange) ForgetPlayer();
}

void CommonLeaderboard::ForgetPlayer() {
  _leagueData.reset();
  ForgetClimb();
  TryLoadCachedLeaderboard();
}

// The player in the current event.

PlayerEventData* CommonLeaderboard::CurrentEventData() const {
  return DataOfJoined(BaseCurrentEvent());
}

const CommonLeagueEventConfig* CommonLeaderboard::CurrentLeague() const {
  return static_cast<const CommonLeagueEventConfig*>(BaseCurrentEvent().get());
}

bool CommonLeaderboard::IsShown() const {
  const EventConfig& event = BaseCurrentEvent();
  if (!event) return false;
  const PlayerEventData* data = CurrentEventData();
  if (!data) return !event->IsExpired();
  return !data->rewardClaimed && (IsRanked() || !event->IsExpired());
}

/// The leaderboard in memory can be from an earlier league.
bool CommonLeaderboard::IsRanked() const {
  return LocalUserData() && CurrentEventData() &&
         CurrentEventData()->partitionId == _leagueData->PartitionId;
}

bool CommonLeaderboard::HasPartitionId() const {
  const PlayerEventData* data = CurrentEventData();
  return data && !data->partitionId.value_or("").empty();
}

bool CommonLeaderboard::HasClaimedQualificationReward() const {
  const PlayerEventData* data = CurrentEventData();
  return data && data->qualificationRewardClaimed;
}

const StoreItem* CommonLeaderboard::ClaimQualificationReward() {
  PlayerEventData* data = CurrentEventData();
  if (!data || std::exchange(data->qualificationRewardClaimed, true)) return nullptr;
  PlayerKeyValue::SetStringValue(_league.qualifiedConfigId, BaseCurrentEvent()->Id);
  PlayerKeyValue::Save();
  const StoreItem* bundle = GiveFreeBundle(CurrentLeague()->QualificationReward);
  if (bundle) UnseenPrizes::Note(bundle->Reward, QualificationTitle());
  ThePlayer().DataSync();
  return bundle;
}

std::string CommonLeaderboard::GetLatestQualifiedEventId() const {
  return PlayerKeyValue::GetStringValue(_league.qualifiedConfigId);
}

std::vector<std::string> CommonLeaderboard::GetCurrentTierRankedRewards() const {
  const CommonLeagueEventConfig* league = CurrentLeague();
  int tier = PlayerEventManager::Instance()->LeagueTier;
  bool hasPrizes = league && tier >= 0 && tier < std::ssize(league->Tiers);
  return hasPrizes ? league->Tiers[tier].RankedRewards : std::vector<std::string>();
}

// An event's data is needed until the reward is claimed or its results are no longer shown.

bool CommonLeaderboard::IsEventExpired(const std::string& eventId) const {
  EventConfig event = FindConfig(eventId);
  if (!event || event->IsDataExpired()) return true;
  return event->IsExpired() && PlayerEventData::IsInitialized(eventId) &&
         PlayerEventData::GetEventData(eventId).rewardClaimed;
}

bool CommonLeaderboard::IsEventComplete(const EventConfig& event) const {
  return !event || !event->IsRunning();
}

void CommonLeaderboard::OnEventComplete() {
  EventFamily::OnEventComplete();
  _leagueData.reset();
}

/// Pays players who qualified, but too late to claim the reward.
void CommonLeaderboard::PayUnclaimed() {
  const StoreItem* owed = IsQualifiedForEvent() ? ClaimQualificationReward() : nullptr;
  if (!owed) return;
  UnseenPrizes::ShowOnMap(owed->Reward, QualificationTitle());
  CommandQueueHelpers::RunIfIdle();  // endless lives pass while nobody knows of them
}

void CommonLeaderboard::OnEventExpired() {
  PayUnclaimed();
  EventFamily::OnEventExpired();
}

/// Pays the reward again if the record that had it was replaced.
void CommonLeaderboard::OnRecordReplaced(const RecordTakenOverEvent&) {
  if (BaseCurrentEvent() && BaseCurrentEvent()->IsExpired()) PayUnclaimed();
}

// The leaderboard.

const CommonLeagueLeaderboardEntry* CommonLeaderboard::LocalUserData() const {
  return OwnRowIn(_leagueData);
}

int CommonLeaderboard::GetLocalPlayerRank() const {
  const CommonLeagueLeaderboardEntry* own = LocalUserData();
  return own ? own->Rank : 0;
}

void CommonLeaderboard::SendScore() {
  PlayerTransactionManager::AfterDataSync([self = Ref<CommonLeaderboard>(this)] {
    if (!self || !PlayerPersistenceManager::IsPlayerLoaded()) return;
    ThePlayer().DataSync([self](bool success) {
      if (self) self->FinishedLoadingData(success);
    });
  });
}

/// Sends what the player has won offline.
void CommonLeaderboard::OnNetworkStatusChanged(const NetworkStatusChangedEvent& event) {
  if (!event.IsOffline && IsShown() && IsQualifiedForEvent()) SendScore();
}

void CommonLeaderboard::EnterPartition(
    std::function<void(const std::string& partitionId)> onEntered) {
  PlayerTransactionManager::GeneratePartitionId(
      BaseCurrentEvent()->Id, [self = Ref<CommonLeaderboard>(this), event = BaseCurrentEvent()->Id,
                               onEntered](const TransactionResult& result) {
        // Meanwhile the record may have been replaced, or the event may have ended.
        if (!self || !self->CurrentEventData() || self->BaseCurrentEvent()->Id != event) return;
        if (self->HasPartitionId()) return;  // an earlier reply has entered the player
        const Value* partition = result.DataObject.Find("partitionId");
        if (!result.Success || !partition)
          return self->LogError("EnterPartition", "Unable to generate partition id!");
        onEntered(partition->ToText());
      });
}

void CommonLeaderboard::GetLeaderboard(std::function<void()> callback,
                                       bool updateCachedLeaderboard) {
  if (!BaseCurrentEvent() || IsFeatureDisabled()) return;
  if (IsOffline()) return TryLoadCachedLeaderboard(callback);
  _isUpToDate = true;
  PlayerTransactionManager::GetLeaderboard(
      BaseCurrentEvent()->Id,
      [self = Ref<CommonLeaderboard>(this), event = BaseCurrentEvent()->Id,
       seen = ReadCopy(_league.lastSeenLeaderboard), callback, updateCachedLeaderboard,
       request = _leaderboards.Ask()](const TransactionResult& result) {
        if (!self) return;
        // During start-up, the request can be for the last session's league. The next one may have
        // begun meanwhile.
        if (self->BaseCurrentEvent() && self->BaseCurrentEvent()->Id != event) return;
        if (!result.Success) {
          // Tells listeners even if there is no copy to fall back on.
          bool hasCopy = PlayerKeyValue::HasDataForKey(self->_league.lastSeenLeaderboard);
          return hasCopy ? self->TryLoadCachedLeaderboard()
                         : self->_league.raiseLeaderboardUpdate();
        }
        if (!self->_leaderboards.Accept(request)) {  // the newer one stays
          if (callback) callback();
          return;
        }
        self->ParseLeaderboard(result.DataObject);
        // After a long absence, the copy is from an earlier league and says nothing about this one.
        bool isOfAnother = seen && seen->PartitionId != self->_leagueData->PartitionId;
        self->UpdateCachedLeaderboard(updateCachedLeaderboard || isOfAnother);
        self->ShowClimb(isOfAnother ? NoRank : OwnRankIn(seen));
        if (callback) callback();
      });
}

void CommonLeaderboard::BringLeaderboardUpToDate() {
  if (HasPartitionId() && !(_isUpToDate && LocalUserData())) GetLeaderboard();
}

/// Managers outlive a restart of the game.
void CommonLeaderboard::ResetCurrentEvent() {
  _isUpToDate = false;
  EventFamily::ResetCurrentEvent();
}

void CommonLeaderboard::ParseLeaderboard(const Value& data) {
  _leagueData = DataConverter::ToObject<CommonLeagueData>(data);
  std::ranges::stable_sort(_leagueData->Leaderboard, {}, &CommonLeagueLeaderboardEntry::Rank);
  _league.raiseLeaderboardUpdate();
}

/// Also queues the popup for a fall from rank 2 to 3, but animates only climbs.
void CommonLeaderboard::ShowClimb(int previousRank) {
  constexpr int LastRank = 3;
  ForgetClimb();  // an earlier list's climb is outdated
  int rank = GetLocalPlayerRank();
  if (previousRank <= 1 || rank > LastRank || rank == previousRank) return;
  ShouldAnimateToNewPosition =
      rank >= 1 && rank < previousRank && !AreAllEqual(_leagueData->Leaderboard);
  PreviousLocalPlayerRank = previousRank;
  NewLocalPlayerRank = rank;
  ShowLeaderboardPopupWithCommand();
}

void CommonLeaderboard::ForgetClimb() {
  ShouldAnimateToNewPosition = false;
  PreviousLocalPlayerRank = NewLocalPlayerRank = NoRank;
}

// The leaderboard last seen.

void CommonLeaderboard::TryLoadCachedLeaderboard(const std::function<void()>& callback) {
  if (!PlayerKeyValue::HasDataForKey(_league.lastSeenLeaderboard)) return;
  _leagueData = ReadCopy(_league.lastSeenLeaderboard);
  _isUpToDate = false;
  _league.raiseLeaderboardUpdate();
  if (callback) callback();
}

/// A popup that closes before the leaderboard arrives stores an empty copy, which is always
/// overwritten.
void CommonLeaderboard::UpdateCachedLeaderboard(bool overwriteExisting) {
  if (!overwriteExisting && ReadCopy(_league.lastSeenLeaderboard)) return;
  PlayerKeyValue::SetStringValue(_league.lastSeenLeaderboard,
                                 WriteJson(_leagueData ? ToValue(*_leagueData) : Value()));
  PlayerKeyValue::Save();
}

void CommonLeaderboard::RemoveCachedLeaderboard() {
  PlayerKeyValue::DeleteValue(_league.lastSeenLeaderboard);
}

int CommonLeaderboard::GetCachedLocalPlayerRank() const {
  return OwnRankIn(ReadCopy(_league.lastSeenLeaderboard));
}
