#include "Scripts/Teams/Service/TeamNotifications.h"

#include "Engine/Content/ContentCheck.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Teams/Events/TeamEventDataExtensions.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace NotificationEvents {
namespace {

const ContentReferences warning("remote/teamConfig", {{"KickWarningLocKey", "text"}});

using Moment = NotificationEvent::EventType;
using Verdict = NotificationSchedulabilityState;

// Sent a little after the event's start or end, when its numbers are there.
constexpr TimeSpan AfterStart = TimeSpan::Minutes(5), AfterEnd = TimeSpan::Minutes(10);

struct Wording {
  Moment moment;
  LocalNotifType kind;
  const char* key;
};
constexpr Wording Wordings[] = {
    {Moment::StartingNow, LocalNotifType::GuildEventStart, "LN_Team_Event_Start_01"},
    {Moment::EndingOneDay, LocalNotifType::GuildEventEndOneDay, "LN_Team_Event_24h_Ending_01"},
    {Moment::Ended, LocalNotifType::GuildEventEnded, "LN_Team_Event_Ended_01"},
};

bool MayFillOrders() {
  auto events = PlayerEventManager::Get<TeamEventManager>();
  return !events || events->LevelBeforeOrders() == 0;
}

std::shared_ptr<const TeamEventConfig> RunningEvent() {
  auto events = PlayerEventManager::Get<TeamEventManager>();
  return events ? events->CurrentEvent() : nullptr;
}

/// The event's end, or the order's own limit if that is earlier.
std::int64_t EndOfOrders(const TeamEventConfig& event) {
  std::int64_t limit = event.ActiveTask ? event.ActiveTask->ExpirationTimeMillis : 0;
  return limit > 0 ? std::min(limit, event.EndTimeUtc) : event.EndTimeUtc;
}

bool IsFeatureOff() {
  using enum FeatureGates::FeatureType;
  return !std::ranges::all_of(std::initializer_list{TEAM, TEAM_EVENT, TEAM_EVENT_NOTIFICATIONS},
                              IsFeatureOn);
}

}  // namespace

GuildEvent::GuildEvent(EventType type) : NotificationEvent(type) {
  const TeamManager& teams = TeamManager::Instance();
  std::int64_t start = teams.NextEventStartTime();
  auto running = type == Moment::StartingNow ? nullptr : RunningEvent();
  _endTime = running ? running->EndTimeUtc : teams.NextEventEndTime();
  if ((type == Moment::StartingNow ? start : _endTime) == 0) return;
  if (!teams.IsTeamUnlocked() || !teams.HasTeam() || !MayFillOrders()) return;

  std::int64_t end = _endTime;
  if (type == Moment::StartingNow) start += AfterStart.milliseconds;
  if (type == Moment::Ended) end += AfterEnd.milliseconds;
  auto wording = std::ranges::find(Wordings, type, &Wording::moment);
  if (wording != std::end(Wordings))
    InitEvent(start, end, type, wording->kind, wording->key, NoVariants);
}

Verdict GuildEvent::CanSchedule() const {
  Verdict verdict = NotificationEvent::CanSchedule();
  if (verdict != Verdict::CanSchedule) return verdict;
  if (!IsSetupComplete()) return Verdict::Fail_Incomplete_Setup;
  if (IsFeatureOff()) return Verdict::Fail_Feature_Disabled;
  TimeSpan left = PlayerClockManager::TimeLeftUntil(_endTime);
  bool isTooLate = (EvtType == Moment::Ended && left < TimeSpan()) ||
                   (EvtType == Moment::EndingOneDay &&
                    left < Constants::EventEnding24HLocalNotificationInterval);
  return isTooLate ? Verdict::Fail_Scheduling_Time_Passed : Verdict::CanSchedule;
}

GuildTaskEvent::GuildTaskEvent() {
  const TeamManager& teams = TeamManager::Instance();
  auto running = RunningEvent();
  if (!running || !teams.IsTeamUnlocked()) return;
  bool hasTask = TeamEventDataExtensions::HasTask(teams.TeamEventData().get());
  InitEvent(Constants::Inactive5HourLocalNotificationInterval.milliseconds, EndOfOrders(*running),
            Moment::OneShotTime,
            hasTask ? LocalNotifType::GuildTaskInProgress : LocalNotifType::GuildNoTask,
            hasTask ? "LN_Team_Task_In_Progress_0" : "LN_Team_No_Task_0", 3);
}

Verdict GuildTaskEvent::CanSchedule() const {
  Verdict verdict = NotificationEvent::CanSchedule();
  if (verdict != Verdict::CanSchedule) return verdict;
  if (!IsSetupComplete()) return Verdict::Fail_Incomplete_Setup;
  if (IsFeatureOff()) return Verdict::Fail_Feature_Disabled;
  auto running = RunningEvent();
  if (!running || !PlayerEventManager::Get<TeamEventManager>()->IsPlayerEligible(running))
    return Verdict::Fail_Player_Inelegible;
  if (PlayerClockManager::TimeLeftUntil(running->EndTimeUtc) <
      Constants::EventEnding12HLocalNotificationInterval)
    return Verdict::Fail_Scheduling_Time_Passed;
  const TeamEventData* event = TeamManager::Instance().TeamEventData().get();
  bool hasWork = TeamEventDataExtensions::HasTask(event) ||
                 TeamEventDataExtensions::GetRemainingTaskCount(event) != 0;
  return hasWork ? Verdict::CanSchedule : Verdict::Fail_User_Completed_All_Tasks;
}

TeamKickSoonWarning::TeamKickSoonWarning() {
  const TeamManager& teams = TeamManager::Instance();
  const TeamRemoteConfig& config = teams.TeamRemoteConfig();
  if (!teams.HasTeam() || config.DaysInactiveToBeKicked == 0) return;
  InitEvent(TimeSpan::Days(config.DaysInactiveToBeKicked).milliseconds, 0, Moment::OneShotTime,
            LocalNotifType::TeamKickSoonWarning, config.KickWarningLocKey, NoVariants);
}

}  // namespace NotificationEvents
