// What depends on the time: extra badges, reminders of the premium pass, and the scenes with which
// a season begins and ends.

#include <algorithm>

#include "Engine/Tasks/Waits.h"
#include "Scripts/Analytics/LiveEvents/SeasonPassAnalytics.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/SeasonPass/SeasonOutfit.h"
#include "Scripts/SeasonPass/SeasonPassCommands.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/SeasonPass/Track/SeasonPassMainPopupController.h"
#include "Scripts/UI/Framework/UIManager.h"

using Exclusivity = CommandQueue::ExclusivityType;

namespace {

constexpr double CheckEvery = 0.5;  // seconds

constexpr int NoReminder = 0, LevelReminder = 1, LastChanceReminder = 2;

/// The first level that the player has reached and not been reminded of, or none.
std::optional<int> LevelToRemindOf(const SeasonPassEventConfig& season,
                                   const PlayerEventData& data) {
  for (int level : season.FomoTriggers.Levels) {
    bool isReminded = data.triggeredIndexes && std::ranges::count(*data.triggeredIndexes, level);
    if (data.currentLevelIndex >= level && !isReminded) return level;
  }
  return std::nullopt;
}

}  // namespace

// Times of extra badges.

std::optional<SeasonPassEventConfig::DoubleBadgeEvent> SeasonPassEventManager::FindDoubleBadgeEvent(
    const std::function<bool(const DoubleBadgeEvent&)>& matches) const {
  if (!DoubleleBadgeEventOverrides && !IsEventActive()) return std::nullopt;
  const auto& times = DoubleleBadgeEventOverrides ? *DoubleleBadgeEventOverrides
                                                  : CurrentEvent()->DoubleBadgeEvents;
  // Without a multiplier, wins would pay nothing.
  auto found = std::ranges::find_if(times, [&](const DoubleBadgeEvent& time) {
    return time.BadgeMultiplier > 0 && matches(time);
  });
  return found == times.end() ? std::nullopt : std::optional(*found);
}

std::optional<SeasonPassEventConfig::DoubleBadgeEvent>
SeasonPassEventManager::CurrentDoubleBadgeEvent() const {
  return FindDoubleBadgeEvent(&DoubleBadgeEvent::IsRunning);
}

std::optional<SeasonPassEventConfig::DoubleBadgeEvent>
SeasonPassEventManager::NextDoubleBadgeEvent() const {
  return FindDoubleBadgeEvent([](const DoubleBadgeEvent& time) { return !time.IsExpired(); });
}

void SeasonPassEventManager::RefreshDoubleBadgeEvent() {
  _doubleBadgeRoutine.Stop();
  auto next = NextDoubleBadgeEvent();
  if (!next || !PlayerEventManager::Exists()) return;
  _doubleBadgeRoutine = PlayerEventManager::Instance()->StartRoutine(
      [this, time = *next] { return FollowDoubleBadgeEvent(time); });
}

Task<> SeasonPassEventManager::FollowDoubleBadgeEvent(DoubleBadgeEvent time) {
  if (!time.IsStarted()) {
    while (!time.IsStarted()) co_await Seconds(CheckEvery);
    OnDoubleBadgeStart(time);
  }
  while (!time.IsExpired()) co_await Seconds(CheckEvery);
  OnDoubleBadgeEnd(time);
}

void SeasonPassEventManager::OnDoubleBadgeStart(const DoubleBadgeEvent& time) const {
  SeasonPassCommands::Queue(SeasonPassCommands::OpenDoubleBadgeSeasonPassPopupCommand(),
                            Exclusivity::KeepNewOnly);
  Events::Raise(SeasonPassDoubleBadgeEventStart());
  if (time.Id.empty()) return DebugLog::LogWarning("No event id specified for double badge event.");
  AnalyticsManager::RecordSeasonPassBonusBadgeEventStart(CurrentEvent() ? CurrentEvent()->Id : "",
                                                         time.Id, time.BadgeMultiplier);
}

void SeasonPassEventManager::OnDoubleBadgeEnd(const DoubleBadgeEvent& time) {
  SeasonPassCommands::Queue(SeasonPassCommands::OpenDoubleBadgeSeasonPassPopupCommand(),
                            Exclusivity::KeepNewOnly);
  Events::Raise(SeasonPassDoubleBadgeEventEnd());
  AnalyticsManager::RecordSeasonPassBonusBadgeEventEnd(CurrentEvent() ? CurrentEvent()->Id : "",
                                                       time.Id);
  RefreshDoubleBadgeEvent();
}

// Reminders.

void SeasonPassEventManager::OnPressPlay(const PressPlayEvent&) {
  SeasonOutfit::AskAgain();
  if (int reminder = DueReminder())
    SeasonPassCommands::Queue(SeasonPassCommands::OpenSeasonPassFomoPopupController(reminder),
                              Exclusivity::None);
}

int SeasonPassEventManager::DueReminder() const {
  const PlayerEventData* data = CurrentEventData();
  if (!data || data->hasQualified || !CurrentEvent()->IsRunning() || IsFeatureDisabled())
    return NoReminder;
  bool wasReminded = data->triggeredIndexes && !data->triggeredIndexes->empty();
  std::int64_t lastChance =
      CurrentEvent()->EndTimeUtc - CurrentEvent()->FomoTriggers.TimeUntilEndMs;
  if (!data->endOfSeasonFOMO && wasReminded && PlayerClockManager::CurrentEpoch() > lastChance)
    return LastChanceReminder;
  return LevelToRemindOf(*CurrentEvent(), *data) ? LevelReminder : NoReminder;
}

void SeasonPassEventManager::CountReminder(int reminder) {
  PlayerEventData* data = MutableCurrentEventData();
  if (!data) return;
  if (reminder == LastChanceReminder) {
    data->endOfSeasonFOMO = true;
  } else if (std::optional<int> level = LevelToRemindOf(*CurrentEvent(), *data)) {
    if (!data->triggeredIndexes) data->triggeredIndexes.emplace();
    data->triggeredIndexes->push_back(*level);
  }
}

// Scenes and tutorials.

void SeasonPassEventManager::TryPlaySequence(LiveOpsEventSequenceType type) {
  std::string name = ToText(type);
  if (IsFtueComplete(name)) return;
  if (type == LiveOpsEventSequenceType::End) {
    SetFtueComplete(name);
    return QueueFarewell();
  }
  // The scene's popup marks it as seen when the player closes that: a restart can cut it short.
  if (SeasonPassCommands::IsSceneQueued(CommandQueue::CommandType::LIVE_OPS_EVENT_START)) return;
  PlayerEventManager::Instance()->InitEventSequence(LiveOpsEventType::BakingPass, type);
}

void SeasonPassEventManager::QueueFarewell() const {
  if (SeasonPassCommands::IsSceneQueued(CommandQueue::CommandType::LIVE_OPS_EVENT_END)) return;
  // No farewell for players who have won nothing, or who have seen it.
  const PlayerEventData* data = CurrentEventData();
  if (HasPreviousEvent() || (data && HasWon(*data) && !data->rewardClaimed))
    PlayerEventManager::Instance()->InitEventSequence(LiveOpsEventType::BakingPass,
                                                      LiveOpsEventSequenceType::End);
  Config season = CurrentOrPreviousEvent();
  AnalyticsManager::RecordSeasonPassEnd(season ? season->Id : "",
                                        GetUnclaimedPrizeCount(season, false),
                                        GetUnclaimedPrizeCount(season, true));
}

void SeasonPassEventManager::DropNeedlessFarewell() const {
  if (!HasPreviousEvent()) SeasonPassCommands::DropWaitingFarewell();
}

void SeasonPassEventManager::TryTriggerFtue(const std::string& ftue) {
  if (!CurrentEvent() || CurrentEvent()->IsExpired() || IsFtueComplete(ftue)) return;
  Asset<Template> sequence =
      ContentManager::Instance() ? ContentManager::Instance()->GetAsset(ftue) : Asset<Template>();
  if (!sequence) return DebugLog::LogError("Failed to load baking pass intro ftue");
  SetFtueComplete(ftue);
  bool canRun = GameManager::Instance()->IsStartUpCompleted() && UIManager::Exists() &&
                UIManager::Instance()->IsPopupActive<SeasonPassMainPopupController>();
  CommandQueue::Instance().AddCommand(
      SeasonPassCommands::TriggerSeasonPassEventFtueCommand(
          sequence, CommandQueue::CommandType::LIVE_OPS_EVENT_START),
      canRun);
}
