#pragma once

#include <cstdint>
#include <string>

#include "Scripts/Services/Notifications/NotificationHelpers.h"

/// Whether a notification can be scheduled, or why not.
ENUM(NotificationSchedulabilityState, Undefined, CanSchedule, Fail_Platform_Disabled,
     Fail_System_Disabled, Fail_Notification_Invalid, Fail_Already_Scheduled,
     Fail_CanScheduleNotifs_Disabled, Fail_Invalid_Localization, Fail_Scheduling_Time_Passed,
     Fail_Incomplete_Setup, Fail_Feature_Disabled,
     Fail_Schedule_Start_Notif_Event_Active_Or_Completed, Fail_Player_Inelegible,
     Fail_No_Sales_Configs, Fail_Sale_Already_Completed, Fail_Never_Received_Calendar_Reward,
     Fail_No_Next_Team_Event_Start, Fail_No_Next_Team_Event_End, Fail_Team_Not_Unlocked,
     Fail_User_Completed_All_Tasks)

/// One notification of one batch. A kind's constructor decides whether it applies now, and if so
/// calls `InitEvent`; otherwise it stays `Invalid` and is skipped.
class NotificationEvent {
 public:
  using Verdict = NotificationSchedulabilityState;
  /// The moment at which it shows: after a delay, or measured from an event's start or end.
  enum class EventType {
    OneShotTime,
    StartingNow,
    Ending2hours,
    EndingOneDay,
    Ending12Hours,
    EndingSevenDays,
    Ended
  };
  /// Instead of the number of a text's variants: the key is used as it is.
  static constexpr int NoVariants = -1;

  virtual ~NotificationEvent() = default;

  /// Of notifications that would arrive together, the lesser comes first.
  virtual int CompareTo(const NotificationEvent* other) const;
  virtual Verdict CanSchedule() const;
  /// Chooses a random variant each time.
  std::string GetLocalTextKey() const;

  /// Passes the notification to the system at once, if it can be scheduled.
  Verdict Schedule();
  /// Only accepts the notification; the batch may still move `ScheduledTime`.
  Verdict ScheduleStaggered();
  /// Whether the text is still true when it is shown: the batch may have moved it past the end.
  bool IsInTime() const;
  void FinalizeScheduleStaggered() const;
  void SaveNotificationTimer() const;

  LocalNotifType NotifType = LocalNotifType::Invalid;
  EventType EvtType;
  int ScheduledTime = -1;  ///< seconds until it shows, once it is accepted

 protected:
  explicit NotificationEvent(EventType eventType = EventType::OneShotTime) : EvtType(eventType) {}

  /// Times are milliseconds since 1970; for `OneShotTime`, the start is the delay itself. With an
  /// end of 0, the text stays true for ever.
  void InitEvent(std::int64_t startTimeUtc, std::int64_t endTimeUtc, EventType evtType,
                 LocalNotifType notifType, std::string localizedTextKey, int randStringMaxValue);
  /// Whether the managers exist that verdicts of features need.
  static bool IsSetupComplete();

  std::int64_t _secondsUntilShown = 0;

 private:
  std::int64_t _holdsUntil = 0;
  std::string _localizedTextKey;
  int _randomizedStringMaxValue = NoVariants;
};
