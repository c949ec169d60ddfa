#include "Scripts/Teams/Events/TeamEventManager.h"

#include <utility>

#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Scripts/Analytics/EventContextInfo.h"
#include "Scripts/Analytics/Social/TeamEventAnalytics.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Data/Client/StartupAnswer.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/PlayerEvents.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/JoinedEvent.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Events/TeamEventCommands.h"
#include "Scripts/Teams/Events/TeamEventDataExtensions.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

constexpr auto StoredConfigs = PlayerKeyValue::Key::TeamEventConfigs;

const std::shared_ptr<TeamEventData>& TeamRecord() {
  return TeamManager::Instance().TeamEventData();
}

EventFamilyTraits OrdersDescription() {
  return EventTraitsOf<TeamEventConfig>({
      .configKey = "teamEventConfig",
      .feature = FeatureGates::FeatureType::TEAM_EVENT,
      .placement = NoticePlacement::HudEvtMgr,
      .hubKind = EventManagerEvent::Team,
      .notices = {{"GuildEventNotice", NoticesController::EventType::GuildEventNotice}},
      .mode = MetaGameMode::TE,
      .sceneKind = LiveOpsEventType::Team,
      .sequence = CommandQueue::EventSequenceType::Guild,
      .stake = PreFailManager::ObjectiveType::Guild,
  });
}

}  // namespace

TeamEventManager::TeamEventManager() : BaseEventManager(OrdersDescription()) {
  Events::AddListener(this, &TeamEventManager::OnCurrencyUpdated);
  Events::AddListener(this, &TeamEventManager::OnQuestCompleted);
  Events::AddListener(this, &TeamEventManager::OnLevelEvent);
  Events::AddListener(this, &TeamEventManager::OnCollected);
  Events::AddListener(this, &TeamEventManager::OnLivesSent);
  Events::AddListener(this, &TeamEventManager::OnStartupComplete);
}

std::string TeamEventManager::AnalyticsContext() const {
  const auto& data = TeamManager::Instance().TeamEventData();
  return data ? "T0" + EventContextInfo::Digit(data->Tier) : "";
}

void TeamEventManager::RaiseEventUpdate(const EventConfig&) const {
  Events::Raise(TeamEventDataUpdate{.TeamEventData = TeamRecord()});
}

// The record.

void TeamEventManager::ApplyTeamEventConfig(std::shared_ptr<TeamEventConfig> config) {
  bool wasUnclear = std::exchange(_isTurnInUnclear, false);
  if (!config || !config->IsMinVersionMet()) {
    // Or the next win would bring the old event back.
    Install(nullptr);
    return ResetCurrentEvent();
  }
  Install(std::move(config));
  SaveConfigs();
  MetaGameModeUtils::RefreshMetaGameMode();
  // The team popup offers a filled order only when it opens.
  bool isTeamOpen =
      UIManager::Exists() && UIManager::Instance()->GetActivePopup<GuildManagerPopupController>();
  if (wasUnclear && isTeamOpen) TryTaskCompleteSequence();
}

void TeamEventManager::Install(std::shared_ptr<TeamEventConfig> config) {
  _installed = std::move(config);
  InstallConfigs(_installed ? Configs{_installed} : Configs{});
}

/// The copy only serves until the back end replies with the team's own record.
void TeamEventManager::SetEventConfigs(const ValueMap&, const std::vector<ValueMap>&) {
  bool isAnswer = StartupAnswer::IsAwaited() && !TurboStartData::IsLoading();
  if (IsFeatureDisabled() || (isAnswer && CurrentEvent())) return;
  LoadConfigs();
  if (CurrentEvent() && CurrentEvent()->IsMinVersionMet())
    MetaGameModeUtils::RefreshMetaGameMode();
  else
    ResetCurrentEvent();
}

void TeamEventManager::SaveConfigs() const {
  Value::List configs{ToValue(static_cast<const TeamEventConfig&>(*_installed))};
  PlayerKeyValue::SetStringValue(StoredConfigs, WriteJson(configs));
  PlayerKeyValue::Save();
}

void TeamEventManager::LoadConfigs() {
  if (!PlayerKeyValue::HasDataForKey(StoredConfigs)) return;
  JsonError error;
  const Value copy = ParseJson(PlayerKeyValue::GetStringValue(StoredConfigs), &error);
  if (error) throw std::runtime_error("The copy kept here: " + error.text);
  auto stored = DataConverter::ToObject<std::vector<TeamEventConfig>>(copy);
  Install(stored.empty() ? nullptr : std::make_shared<TeamEventConfig>(std::move(stored.front())));
}

bool TeamEventManager::IsEventExpired(const std::string& eventId) const {
  EventConfig event = FindConfig(eventId);
  if (!event || event->IsDataExpired()) return true;
  return event->IsExpired() && PlayerEventData::GetEventData(eventId).rewardClaimed;
}

bool TeamEventManager::IsPlayerEligible(const EventConfig& event) const {
  return !IsFeatureDisabled() && TeamManager::Instance().IsTeamUnlocked() && IsUnlocked(event) &&
         Typed(event)->IsEnrolled(AuthManager::Instance().UserId());
}

int TeamEventManager::LevelBeforeOrders() const {
  int level =
      _installed ? _installed->UnlockLevelId : TeamManager::Instance().NextEventUnlockLevelId();
  return ThePlayer().HighestCompletedLevelId() < level ? level : 0;
}

bool TeamEventManager::IsEventThemeLoaded() const {
  if (!CurrentEvent()) return false;
  const std::string& theme = CurrentEvent()->Theme;
  return theme == TeamEventConfig::PackagedTheme ||
         (ContentManager::Instance() && ContentManager::Instance()->IsAssetBundleLoaded(theme));
}

// Begin and end of the event.

void TeamEventManager::OnEventActive() {
  BaseEventManager::OnEventActive();
  StartTaskTimer();
  TriggerFtue(TEAM_UNLOCK_FTUE);
  TryPlaySequence(LiveOpsEventSequenceType::Intro);
}

void TeamEventManager::OnEventExpired() {
  ResetTaskProgress();
  BaseEventManager::OnEventExpired();
}

void TeamEventManager::TriggerFtue(const std::string& ftue) const {
  if (IsFtueCompleted(ftue)) return;
  if (!Assets::Has<Template>(ftue)) return DebugLog::LogError("Failed to load team unlock ftue");
  TeamEventCommands::Queue(TeamEventCommands::TriggerTeamEventFtueCommand(
      Asset<Template>(ftue), CommandQueue::CommandType::LIVE_OPS_EVENT_START));
}

void TeamEventManager::TryPlaySequence(LiveOpsEventSequenceType type) {
  using CommandType = CommandQueue::CommandType;
  const std::string name = ToText(type);
  bool isKnown = IsOneShotFtueComplete(name);
  if (isKnown && IsFtueComplete(name)) return;
  if (!isKnown) SetOneShotFtueComplete(name);
  SetFtueComplete(name);
  PlayerEventManager::Instance()->InitEventSequence(
      LiveOpsEventType::Team, type,
      isKnown ? CommandType::LIVE_OPS_EVENT_START : CommandType::FTUE);
  if (type != LiveOpsEventSequenceType::Intro) return;
  const auto& team = TeamManager::Instance().TeamData();
  if (team && TeamRecord())
    AnalyticsManager::RecordTeamCompetitionEvent(
        {.Type = TeamCompetitionEvent::EventType::event_start,
         .TeamTier = team->Tier,
         .NumberCompetingTeams = static_cast<int>(TeamRecord()->Leaderboard.size()),
         .EventShardId = CurrentEvent()->PartitionId});
}

void TeamEventManager::PlayRewardSequence(RewardMap rewardMap,
                                          const std::vector<std::string>& eventIds,
                                          bool isRankedWinner, int previousTier, int newTier) {
  _rewardMap = std::move(rewardMap);
  MarkRewardsClaimed(eventIds);
  _cachedPreviousTier = previousTier;
  _cachedNewTier = newTier;
  PlayerEventManager::Instance()->InitEventSequence(
      LiveOpsEventType::Team,
      isRankedWinner ? LiveOpsEventSequenceType::End : LiveOpsEventSequenceType::Start,
      CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY);

  TeamCompetitionEvent end{.Type = TeamCompetitionEvent::EventType::event_end};
  const TeamManager& teams = TeamManager::Instance();
  if (const auto& event = TeamRecord()) {
    end.TeamTier = event->Tier;
    end.NumberCompetingTeams = static_cast<int>(event->Leaderboard.size());
    end.EventShardId = event->PartitionId;
    end.TeamRank = TeamEventDataExtensions::GetTeamRank(event.get());
    for (const TeamLeaderboardEntry& team : event->Leaderboard) {
      if (team.UserId == teams.TeamId()) end.TeamScore = team.Score;
    }
  }
  if (teams.TeamData()) end.TeamHelps = teams.TeamData()->LivesSentCount;
  AnalyticsManager::RecordTeamCompetitionEvent(end);
}

void TeamEventManager::MarkRewardsClaimed(const std::vector<std::string>& eventIds) {
  for (const std::string& id : eventIds) {
    if (PlayerEventData::IsInitialized(id)) PlayerEventData::GetEventData(id).rewardClaimed = true;
  }
}

std::pair<int, int> TeamEventManager::TakeCachedTiers() {
  return {std::exchange(_cachedPreviousTier, -1), std::exchange(_cachedNewTier, -1)};
}
