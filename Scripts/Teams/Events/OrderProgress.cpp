// How the player's order fills, completes, runs out of time and is turned in.

#include <algorithm>

#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Client/StartupAnswer.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/LiveEvents/Framework/BonusObjectives.h"
#include "Scripts/LiveEvents/Framework/JoinedEvent.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/OrderEvents.h"
#include "Scripts/Teams/Events/OrderRecord.h"
#include "Scripts/Teams/Events/TeamEventCommands.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Events/TeamEventRequests.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace {

constexpr double CheckEvery = 0.5;  // seconds

int CountOf(const std::map<std::string, int>& counts, const std::string& key) {
  auto found = counts.find(key);
  return found == counts.end() ? 0 : found->second;
}

/// Another device may have turned the order in, so all news must be here.
bool IsNewsComplete() {
  return TeamManager::Instance().TeamEventData() && !GameManager::IsGameOffline() &&
         !StartupAnswer::IsAwaited() && !PlayerTransactionManager::DataSyncOngoing();
}

/// Several kinds of collected things are one objective.
std::string ObjectiveOf(const std::string& collected) {
  bool isCollectible =
      collected == "CLIMBING_COLLECTIBLE_PIECE" || collected == "COLOSSAL_COLLECTIBLE_PIECE";
  return isCollectible ? "COLLECTIBLE_PIECE" : collected;
}

}  // namespace

// The order and its progress.

const TeamEventTask* TeamEventManager::GetTeamEventTask() const {
  bool counts = !IsFeatureDisabled() && TeamManager::Instance().IsTeamUnlocked() &&
                HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::TE) && IsEventActive();
  if (!counts) return nullptr;
  const auto& record = TeamManager::Instance().TeamEventData();
  const TeamEventConfig& event = record && record->ActiveTask ? *record : *_installed;
  return event.ActiveTask ? &*event.ActiveTask : nullptr;
}

bool TeamEventManager::IsTaskComplete(const TeamEventTask* order) const {
  const PlayerEventData* data = DataOfJoined(CurrentEvent());
  return order && data && std::ranges::all_of(order->Objectives, [&](const auto& objective) {
           return data->progress.contains(objective.first) &&
                  data->progress.at(objective.first) >= objective.second;
         });
}

std::vector<TeamEventManager::TaskObjective> TeamEventManager::GetIncompleteTaskObjectives() const {
  std::vector<TaskObjective> incomplete;
  if (!CurrentEvent() || CurrentEvent()->Id.empty() || !CurrentEvent()->ActiveTask)
    return incomplete;
  const TeamEventTask& order = *CurrentEvent()->ActiveTask;
  const PlayerEventData* data = DataOfJoined(CurrentEvent());
  for (const auto& [objective, required] : order.Objectives) {
    // Does not check the holder: a filled order no longer names one while it waits to be turned in.
    int count = data ? CountOf(data->progress, objective) : 0;
    if (count != required) incomplete.push_back({objective, count, required});
  }
  return incomplete;
}

bool TeamEventManager::Needs(const TeamEventTask* order, const std::string& objective) const {
  const PlayerEventData* data = DataOfJoined(CurrentEvent());
  return order && data && order->Objectives.contains(objective) &&
         CountOf(data->progress, objective) < order->Objectives.at(objective);
}

// What counts for the order.

void TeamEventManager::OnCurrencyUpdated(const PlayerCurrencyUpdatedEvent& event) {
  if (event.CurrencyDelta < 1 || !Needs(GetTeamEventTask(), OBJECTIVE_HARD_CURRENCY)) return;
  UpdateTaskProgress({{OBJECTIVE_HARD_CURRENCY, event.CurrencyDelta}});
  _undisplayedCoins += event.CurrencyDelta;
  CommandQueue::Instance().AddCommand(TeamEventCommands::TallyCoinsCommand());
}

void TeamEventManager::OnQuestCompleted(const QuestCompletedEvent&) {
  const TeamEventTask* order = GetTeamEventTask();
  if (!order || !order->Objectives.contains(OBJECTIVE_QUESTS_COMPLETED)) return;
  if (Needs(order, OBJECTIVE_QUESTS_COMPLETED)) Events::Raise(TallyQuests());
  UpdateTaskProgress({{OBJECTIVE_QUESTS_COMPLETED, 1}});
}

void TeamEventManager::OnLivesSent(const LivesSentEvent&) {
  const TeamEventTask* order = GetTeamEventTask();
  if (!order || !order->Objectives.contains(OBJECTIVE_LIVES_SENT)) return;
  UpdateTaskProgress({{OBJECTIVE_LIVES_SENT, 1}});
  if (Needs(GetTeamEventTask(), OBJECTIVE_LIVES_SENT)) ++_undisplayedLives;
}

void TeamEventManager::OnCollected(const CollectEvent& event) {
  if (!BonusObjectives::IsBonus(event.Name)) AddLevelObjective(ObjectiveOf(event.Name));
}

void TeamEventManager::OnLevelEvent(const LevelEvent& event) {
  using enum LevelEvent::EventType;
  if (IsFeatureDisabled() || !TeamManager::Instance().IsTeamUnlocked() ||
      !HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::TE))
    return;
  bool isOver = event.Type == Success || event.Type == Fail || event.Type == Quit;
  if (isOver && CanSuggestOrder())
    CommandQueue::Instance().AddCommand(TeamEventCommands::SuggestOrderCommand(), false,
                                        CommandQueue::ExclusivityType::KeepNewOnly);
  if (!GetTeamEventTask()) return;
  switch (event.Type) {
    case Start:
    case Fail:
    case Quit:
      return _levelObjectives.clear();
    case Success:
      AddLevelObjective(OBJECTIVE_LEVEL_WIN);
      return UpdateTaskProgress(_levelObjectives);
    case ComboPlayed: {
      ComboPiece combo = ComboMatchTypeUtilities::GetComboPiece(event.ComboType);
      return combo == ComboPiece::NONE ? void() : AddLevelObjective(ToText(combo));
    }
    case BonusPlaced:
      return event.BonusTypes.empty()
                 ? void()
                 : AddLevelObjective(BonusObjectives::NameOf(event.BonusTypes.front()));
    case BoosterPlayed:
      return AddLevelObjective(ToText(event.BoosterType));
    default:
      return;
  }
}

/// Counts without a limit during the level; only the saved progress has one.
void TeamEventManager::AddLevelObjective(const std::string& objective) {
  const TeamEventTask* order = GetTeamEventTask();
  if (!order || !order->Objectives.contains(objective)) return;
  int& count = _levelObjectives[objective];
  if (Needs(order, objective)) ++count;
}

void TeamEventManager::UpdateTaskProgress(const std::map<std::string, int>& delta) {
  const TeamEventTask* order = GetTeamEventTask();
  if (delta.empty() || !order || !DataOfJoined(CurrentEvent()) || IsTaskComplete(order)) return;
  if (order->IsLate()) return;
  SaveTaskProgress(*order, delta);
  if (IsTaskComplete(GetTeamEventTask())) TriggerTaskCompleteSequence();
}

void TeamEventManager::SaveTaskProgress(const TeamEventTask& order,
                                        const std::map<std::string, int>& delta) {
  std::map<std::string, int>& progress = DataOfJoined(CurrentEvent())->progress;
  TeamTaskEvent record = DescribeOrder(TeamTaskEvent::EventType::progress_made, order,
                                       TeamManager::Instance().TeamEventData().get());
  for (const auto& [objective, required] : order.Objectives) {
    record.CurrentProgress[objective] = 0;
    if (!delta.contains(objective)) continue;
    int& count = progress[objective];
    count = std::clamp(count + delta.at(objective), 0, std::max(required, 0));
    record.CurrentProgress[objective] = count;
  }
  AnalyticsManager::RecordTeamTaskEvent(record);
  RaiseEventUpdate();
}

// Turning in, which the filled order's popup does.

bool TeamEventManager::TryTaskCompleteSequence() {
  // Needs the team service's record, which the open team popup fetches.
  bool canTurnIn = !IsOffline() && !_pendingTaskTurnIn && !_isTurnInUnclear &&
                   TeamManager::Instance().TeamEventData();
  const TeamEventTask* order = GetTeamEventTask();
  if (!canTurnIn || !IsTaskComplete(order) || order->IsLate()) return false;
  TriggerTaskCompleteSequence();
  return true;
}

void TeamEventManager::TriggerTaskCompleteSequence() {
  if (_pendingTaskTurnIn) return;
  TeamEventTask order = *GetTeamEventTask();
  if (_installed->ActiveTask) _installed->ActiveTask->ClaimedByUserId.clear();
  if (const auto& record = TeamManager::Instance().TeamEventData()) record->ReleaseActiveTask();
  PlayerPersistenceManager::SetSuggestionDismissed(0);
  TeamEventCommands::Queue(TeamEventCommands::OpenGuildOrderCompletePopup(order));
}

void TeamEventManager::OnStartupComplete(const StartupCompleteEvent&) {
  if (PlayerEventManager::Exists())
    _newsOfStart =
        PlayerEventManager::Instance()->StartRoutine([this] { return TellOfFilledOrder(); });
}

Task<> TeamEventManager::TellOfFilledOrder() {
  co_await Until(IsNewsComplete);
  TryTaskCompleteSequence();
}

void TeamEventManager::CompleteTask(std::function<void(TeamAnswer)> callback) {
  const TeamEventTask* held = GetTeamEventTask();
  const auto& record = TeamManager::Instance().TeamEventData();
  std::optional<int> place = held && record ? record->IndexOf(held->Name) : std::nullopt;
  if (IsOffline() || !record || !DataOfJoined(CurrentEvent())) return callback({});
  if (!place) return callback(TeamAnswer::Of(TeamErrorCode::TaskIsExpired));  // others have it now
  UpdateTaskProgressRequest request;
  request.currentProgress = DataOfJoined(CurrentEvent())->progress;
  request.TaskIndex = *place;
  _pendingTaskTurnIn = true;
  TeamManager::Instance().UpdateTaskProgress(
      request, [this, callback, order = *held](const TeamAnswer& answer) {
        _pendingTaskTurnIn = false;
        _isTurnInUnclear = !answer && answer.Error == TeamErrorCode::NoError;
        if (!answer.Success) return callback(answer);
        TeamManager::Instance().GetTeamData();
        if (PlayerEventData* data = DataOfJoined(CurrentEvent())) data->progress.clear();
        callback(answer);
        AnalyticsManager::RecordTeamTaskEvent(
            DescribeOrder(TeamTaskEvent::EventType::complete, order, CurrentEvent().get()));
        RaiseEventUpdate();
      });
}

// An order with a time limit.

void TeamEventManager::StartTaskTimer() {
  ResetTaskTimer();
  if (!CurrentEvent() || !CurrentEvent()->ActiveTask || !DataOfJoined(CurrentEvent())) return;
  const TeamEventTask& order = *CurrentEvent()->ActiveTask;
  if (order.ExpirationTimeMillis == 0 || IsTaskComplete(&order)) return;
  if (order.ExpirationTimeMillis <= PlayerClockManager::CurrentEpoch()) return OnTaskExpired();
  if (PlayerEventManager::Exists())
    _taskTimer = PlayerEventManager::Instance()->StartRoutine(
        [this, expiration = order.ExpirationTimeMillis] { return ExpireTask(expiration); });
}

Task<> TeamEventManager::ExpireTask(std::int64_t expiration) {
  while (PlayerClockManager::CurrentEpoch() < expiration) co_await Seconds(CheckEvery);
  OnTaskExpired();
}

/// The back end frees the order by itself, as its next record shows.
void TeamEventManager::OnTaskExpired() {
  if (!CurrentEvent() || !CurrentEvent()->ActiveTask ||
      IsTaskComplete(&*CurrentEvent()->ActiveTask))
    return;
  ResetTaskProgress();
  RaiseEventUpdate();
}

void TeamEventManager::ResetTaskProgress() {
  PlayerEventData* data = DataOfJoined(CurrentEvent());
  if (!data) return;
  _undisplayedLives = _undisplayedCoins = 0;
  data->progress.clear();
}

RewardMap TeamEventManager::GetItemsLost() const {
  const TeamEventTask* order = GetTeamEventTask();
  const PlayerEventData* data = DataOfJoined(CurrentEvent());
  if (!order || !data) return BaseEventManager::GetItemsLost();
  RewardMap lost;
  for (const auto& [objective, gathered] : _levelObjectives) {
    int missing = CountOf(order->Objectives, objective) - CountOf(data->progress, objective);
    if (missing > 0) lost[objective] = std::min(gathered, missing);
  }
  return lost;
}
