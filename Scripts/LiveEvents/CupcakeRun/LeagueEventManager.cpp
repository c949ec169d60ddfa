#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"

#include <algorithm>

#include "Engine/Data/Records.h"
#include "Scripts/Analytics/Leagues/CupcakeRunAnalytics.h"
#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Data/Economy/FreeBundle.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Win/WinRules.h"
#include "Scripts/LiveEvents/CupcakeRun/EndOfContentLeaguePopup.h"
#include "Scripts/LiveEvents/Framework/EventEnds.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Services/Hosted/FunctionsService.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Store/GameStoreUtils.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

namespace {

using AnalyticsManager::RecordLeagueEvent;

constexpr const char* DEFAULT_REWARD_BUNDLE = "LEAGUE_LEVEL_REWARD_BUNDLE";
/// The player's whole score in the event. The back end also takes it from each sync, because the
/// post of a win may not arrive.
constexpr const char* TROPHIES = "TROPHIES";

EventFamilyTraits Description() {
  using enum FeatureGates::FeatureType;
  using enum NotificationEvent::EventType;
  using enum LocalNotifType;
  return EventTraitsOf<LeagueEventConfig, LeagueEventUpdate>({
      .configKey = "leagueEventConfig",
      .feature = LEAGUE_EVENT,
      .hubKind = EventManagerEvent::CupcakeLeague,
      .notices = {{"EndOFContentNotice", NoticesController::EventType::EndOfContentNotice}},
      .mode = MetaGameMode::LEAGUE,
      .notifications = {.feature = LEAGUE_NOTIFICATIONS,
                        .announcements = {{{EndingOneDay}, LeagueEventEnding, "LN_League_Ending"}}},
      .sceneKind = LiveOpsEventType::League,
      .sequence = CommandQueue::EventSequenceType::CupcakeRun,
  });
}

bool IsInLeague() { return HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::LEAGUE); }

bool IsInLevel() {
  return GameSceneManager::Exists() &&
         GameSceneManager::Instance()->CurrentSceneType() == SceneType::BoardScene;
}
bool IsInItsLevel() { return IsInLevel() && WinRules::IsWonInLeague(); }

/// The next level begins with its first attempt.
void ForgetAttempts() {
  if (ThePlayer().HasPlayerData()) PlayerRecord().SetCurrentLevelAttempt(0);
}

/// Tells of a failed call where the player has made it.
std::function<void()> TellerOfFailure() {
  return UIManager::Instance()->BindToScreen(
      [] { GameManager::Instance()->OpenNetworkErrorPopup(); });
}

std::string StartFtue() { return ToText(LiveOpsEventSequenceType::Start); }

Ref<AbstractCommand> PlaySequence(LiveOpsEventSequenceType type,
                                  std::function<void()> onSeen = {}) {
  return PlayerEventManager::Instance()->InitEventSequence(
      LiveOpsEventType::League, type, CommandQueue::CommandType::LIVE_OPS_EVENT_START,
      std::move(onSeen));
}

}  // namespace

const LeagueLeaderboardEntry* LeagueData::OwnEntry() const {
  auto own = std::ranges::find(Leaderboard, AuthManager::Instance().UserId(),
                               &LeagueLeaderboardEntry::UserId);
  return own == Leaderboard.end() ? nullptr : &*own;
}

LeagueEventManager::LeagueEventManager() : BaseEventManager(Description()) {
  TurboStartData::Subscribe("LevelHashes", this, [this](const Value&) { GoByNewLevels(); });
}

/// A player who has just signed in joins when the events are next updated.
MetaGameMode LeagueEventManager::ActiveMode() const {
  bool isOpen = IsEventActive() && PlayerEventData::IsInitialized(CurrentEvent()->Id);
  return isOpen ? MetaGameMode::LEAGUE : MetaGameMode{};
}

// The life of a run.

/// Before the table of levels is loaded, nobody knows the last level. New levels do not take a win
/// from a player who is in a level of the run.
bool LeagueEventManager::IsPlayerEligible(const EventConfig& event) const {
  if (!IsUnlocked(event)) return false;
  bool hasWonAll = LevelDataManager::Instance().IsInitialized() && ThePlayer().AllLevelsCompleted();
  return hasWonAll || (IsInItsLevel() && !ThePlayer().LastPlayedLevel().Success);
}

/// Checks a run that may have begun by the levels that the last session knew.
Task<> LeagueEventManager::GoByNewLevels() {
  Ref<LeagueEventManager> self = this;
  co_await EventEnds::PlayerArrives();
  co_await Until([] { return !IsInItsLevel(); });
  if (!self) co_return;
  if (!CurrentEvent())
    UpdateCurrentEvent();
  else if (CurrentEvent()->IsRunning() && !IsEventActive())
    LeaveRun();
}

/// Drops the run with its queued commands. The next run is introduced again.
void LeagueEventManager::LeaveRun() {
  _introduction = {};
  BaseEventManager::OnEventExpired();
}

bool LeagueEventManager::IsEventComplete(const EventConfig& event) const {
  return event && PlayerEventData::IsInitialized(event->Id) && event->IsExpired() &&
         !event->IsDataExpired() && PlayerEventData::GetEventData(event->Id).rewardClaimed;
}

/// The player's data is needed until they have the prize.
bool LeagueEventManager::IsEventExpired(const std::string& eventId) const {
  EventConfig event = FindConfig(eventId);
  return !event || event->IsDataExpired() || IsEventComplete(event);
}

void LeagueEventManager::OnEventActive() {
  const std::string id = CurrentEvent()->Id;
  bool isNew = !PlayerEventData::IsInitialized(id);
  if (isNew) ThePlayer().DataSync();
  // Tries again if the back end could not be reached, or the player would see an empty list.
  if (isNew || !PlayerEventData::GetEventData(id).partitionId) AddPlayerToLeaderboard();
  BaseEventManager::OnEventActive();
  if (isNew) PlayerEventData::GetEventData(id).progress[TROPHIES] = 0;
  RememberIntroduction();
  if (!_introducing.IsRunning()) _introducing = Introduce();
}

/// The end of the last run is shown first, however late its mail comes.
Task<> LeagueEventManager::Introduce() {
  Ref<LeagueEventManager> self = this;
  if (IsEndToBeTold()) co_await LastEndIsTold();
  if (!self || !IsEventActive() || IsInitialFtueComplete() || _introduction.IsPending()) co_return;
  Announce(PlaySequence(LiveOpsEventSequenceType::Start, _introduction.Await([self] {
    if (!self || !self->CurrentEvent()) return;
    self->SetFtueComplete(StartFtue());
    self->RememberIntroduction();
  })));
}

/// Notes that the player knows the Cupcake Run, because the data of single runs is deleted. Later
/// runs are introduced in fewer words.
void LeagueEventManager::RememberIntroduction() {
  bool knowsRuns = std::ranges::any_of(PlayerRecord().activeEvents, [](const auto& joined) {
    const PlayerEventData& data = joined.second;
    return data.progress.contains(TROPHIES) && std::ranges::count(data.eventFtues, StartFtue()) > 0;
  });
  if (knowsRuns && !IsOneShotFtueComplete(StartFtue())) SetOneShotFtueComplete(StartFtue());
}

bool LeagueEventManager::IsInitialFtueComplete() const { return IsFtueComplete(StartFtue()); }

void LeagueEventManager::OnEventComplete() {
  BaseEventManager::OnEventComplete();
  ForgetAttempts();
  _shuffledLevelIds.clear();
}

void LeagueEventManager::OnEventExpired() {
  EndForPlayer();
  GoOnToNextRun();
}

/// Ends the league's mode, even for a player in one of its levels.
Task<> LeagueEventManager::EndForPlayer() {
  Ref<LeagueEventManager> self = this;
  co_await EventEnds::PlayerArrives();
  if (!self) co_return;
  bool isInLevel = IsInLevel();
  // Another event that ends now may have refreshed the mode already.
  MetaGameMode mode = isInLevel ? WinRules::ModeOfLevel() : MetaGameModeUtils::CurrentMode();
  if (!HasAny(mode, MetaGameMode::LEAGUE)) co_return;
  ForgetAttempts();
  MetaGameModeUtils::RefreshMetaGameMode();
  RaiseEventUpdate();
  if (!isInLevel) co_return;
  OpenLeagueEndedPopup([](bool) {
    if (BoardManager::Exists()) BoardManager::Instance()->QuitBoard(false);
  });
}

void LeagueEventManager::ResetCurrentEvent() {
  BaseEventManager::ResetCurrentEvent();
  _data.reset();
  _shuffledLevelIds.clear();
}

void LeagueEventManager::OpenLeagueEndedPopup(std::function<void(bool)> callback) {
  ShowMessage({.MsgKey = "Msg_End_Of_Content_League_Ended",
               .TitleKey = "Title_End_Of_Content_League",
               .Callback = std::move(callback)});
}

// Levels.

const std::vector<int>& LeagueEventManager::Levels() const {
  if (_shuffledLevelIds.empty() && LevelDataManager::Instance().IsInitialized())
    _shuffledLevelIds = CurrentEvent()->ShuffleLevels();
  return _shuffledLevelIds;
}

int LeagueEventManager::GetCurrentEventLevel() const {
  auto event = CurrentEvent();
  if (!event || event->IsExpired() || !PlayerEventData::IsInitialized(event->Id) ||
      Levels().empty())
    return -1;
  return Levels()[PlayerEventData::GetEventData(event->Id).maxEventLevel % Levels().size()];
}

std::string LeagueEventManager::GetLevelRewardBundleId() const {
  return CurrentEvent() ? CurrentEvent()->LevelRewardBundleId : DEFAULT_REWARD_BUNDLE;
}

void LeagueEventManager::OnEventLevelComplete(int levelId, int movesRemaining) {
  if (!IsInLeague()) return;
  ThePlayer().IncreaseLife(1);
  ThePlayer().LastPlayedLevel().Success = true;
  CountWin();
  PayForLevel(movesRemaining);
  auto event = CurrentEvent();
  PostPoints(LevelManager::IsExtremeLevel(levelId) ? event->ExtremeLevelPoints
                                                   : event->RegularLevelPoints);
}

void LeagueEventManager::CountWin() {
  std::size_t roundLength = Levels().size();  // of the level's round
  int won = ++PlayerEventData::GetEventData(CurrentEvent()->Id).maxEventLevel;
  if (roundLength > 0 && won % roundLength == 0) _shuffledLevelIds.clear();
  bool isNew = IsFeatureOn(FeatureGates::FeatureType::LEAGUE_NEW_FTUE);
  if (won != 1 || !isNew) return;
  Owner<AbstractCommand> leaderboard =
      Make<OpenPopupCommandAndInit<EndOfContentLeaguePopupController>>(
          CommandQueue::EventSequenceType::CupcakeRun, nullptr,
          CommandQueue::CommandType::LIVE_OPS_EVENT_START);
  Announce(leaderboard.Get());
  CommandQueue::Instance().AddCommand(std::move(leaderboard), false,
                                      CommandQueue::ExclusivityType::KeepNewOnly);
}

void LeagueEventManager::PayForLevel(int movesRemaining) const {
  std::string bundleId = GetLevelRewardBundleId();
  if (bundleId.empty()) return;
  if (!GiveFreeBundle(bundleId, GameStoreUtils::GetLevelSuccessCurrencyBonus(movesRemaining)))
    return LogError("ApplyReward", "League event reward not found");
  Events::Raise(PlayerInventoryUpdatedEvent());
}

// The leaderboard, to which the back end adds each win.

void LeagueEventManager::AddPlayerToLeaderboard() {
  std::string eventId = CurrentEvent()->Id;
  PlayerTransactionManager::PostLeaderboardScore(
      eventId, 0,
      [self = Ref(this), eventId, request = _leaderboards.Ask()](const TransactionResult& reply) {
        if (!self) return;
        if (!reply.Success)
          return self->LogError("AddPlayerToLeaderboard", "Failed to add player to leaderboard");
        self->ParseLeaderboard(reply, request);
        if (self->_data)
          RecordLeagueEvent("enter_league", eventId, {.partitionId = self->_data->PartitionId});
      });
}

void LeagueEventManager::PostPoints(int points) {
  _trophiesToTally = points;
  auto& progress = PlayerEventData::GetEventData(CurrentEvent()->Id).progress;
  if (auto all = progress.find(TROPHIES); all != progress.end()) all->second += points;
  PlayerTransactionManager::PostLeaderboardScore(
      CurrentEvent()->Id, points,
      [self = Ref(this), tellOfFailure = TellerOfFailure(),
       request = _leaderboards.Ask()](const TransactionResult& reply) {
        if (!self) return;
        if (reply.Success) return self->ParseLeaderboard(reply, request);
        self->LogError("OnEventLevelComplete", "Failed to post leaderboard score");
        // The back end refuses wins after the run's end, of which the player is told anyway.
        if (reply.HasFailedWith(StatusCode::FailedPrecondition)) return;
        if (IsInLevel())
          tellOfFailure();  // but not in the next one
        else
          GameManager::Instance()->OpenNetworkErrorPopup();
      });
}

void LeagueEventManager::GetLeaderboard(std::function<void()> callback) {
  if (!CurrentEvent() || IsFeatureDisabled() || IsOffline()) return;
  PlayerTransactionManager::GetLeaderboard(
      CurrentEvent()->Id,
      [self = Ref(this), callback = std::move(callback), tellOfFailure = TellerOfFailure(),
       request = _leaderboards.Ask()](const TransactionResult& reply) {
        if (!self) return;
        if (!reply.Success) {
          self->LogError("GetLeaderboard", "Failed to get leaderboard");
          return tellOfFailure();
        }
        self->ParseLeaderboard(reply, request);
        if (callback) callback();
      });
}

void LeagueEventManager::ParseLeaderboard(const TransactionResult& reply, int request) {
  if (!_leaderboards.Accept(request)) return;  // an older one lacks the last wins
  _data = ToRecord<LeagueData>(reply.DataObject, "leaderboard");
  auto event = CurrentEvent();
  if (event && !_data->PartitionId.empty() && PlayerEventData::IsInitialized(event->Id))
    PlayerEventData::GetEventData(event->Id).partitionId = _data->PartitionId;
  Events::Raise(LeagueLeaderboardUpdate());
}

int LeagueEventManager::GetPlayerRank() const {
  const LeagueLeaderboardEntry* own = CurrentEvent() && _data ? _data->OwnEntry() : nullptr;
  return own ? own->Rank : -1;
}

// The end.

void LeagueEventManager::PlayEndSequence(const std::string& eventId, const std::string& partitionId,
                                         int rank, int progress, const std::string& bundleId) {
  _rewardBundleId = bundleId;
  auto onTold = _farewell.Await([] {});
  PlayerTransactionManager::GetLeaderboard(
      eventId,
      [=, self = Ref(this), request = _leaderboards.Ask()](const TransactionResult& reply) {
        if (!self) return;
        if (!reply.Success)
          return self->LogError("PlayEndSequence", "Failed to fetch league leaderboard");
        // The next run may be on already, with a leaderboard of its own.
        if (!self->CurrentEvent() || self->CurrentEvent()->Id == eventId)
          self->ParseLeaderboard(reply, request);
        PlaySequence(LiveOpsEventSequenceType::End, onTold);
        RecordLeagueEvent(
            "complete_league", eventId,
            {.leagueProgression = progress, .rank = rank, .partitionId = partitionId});
        self->RaiseEventUpdate();
      });
}

/// Also true while the run's mail is on its way.
bool LeagueEventManager::IsEndToBeTold() const {
  return _farewell.IsPending() ||
         std::ranges::any_of(PlayerRecord().activeEvents, [this](const auto& joined) {
           const auto& [id, data] = joined;
           return id != CurrentEvent()->Id && data.progress.contains(TROPHIES) &&
                  !data.rewardClaimed && data.unneededSinceMs == 0;
         });
}

Task<> LeagueEventManager::LastEndIsTold() {
  Ref<LeagueEventManager> self = this;
  co_await EventEnds::MailComes();
  co_await Until([self] { return !self || !self->_farewell.IsPending(); });
}

Task<> LeagueEventManager::GoOnToNextRun() {
  Ref<LeagueEventManager> self = this;
  co_await LastEndIsTold();
  if (self && CurrentEvent() && CurrentEvent()->IsExpired()) LeaveRun();
}

bool LeagueEventManager::ClaimReward() {
  _rewardBundleId.clear();
  return !IsFeatureDisabled();
}
