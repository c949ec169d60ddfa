#pragma once

#include "Scripts/Services/Notifications/NotificationEvent.h"

class EventFamily;

namespace NotificationEvents {

enum class LiveEventKind {
  LadderEvent,
  TenLayerLadderEvent,
  ProgressEvent,
  HotStreakEvent,
  SeasonPassEvent,
  UnlimitedEvent,
  LeagueEvent,
  SinglePlayerLeagueNotificationEvent,
  FirstTryTreasuresEvent,
  InfiniteStreakLeagueNotificationEvent
};

/// A live event starts, or will soon be over. What its family says then is a row of a table.
class LiveEventNotification : public NotificationEvent {
 public:
  LiveEventNotification(LiveEventKind kind, EventType type);

  /// `Invalid` for a moment of which the family does not tell.
  LocalNotifType GetLocalNotifType(EventType type) const;
  Verdict CanSchedule() const override;

 private:
  LiveEventKind _kind;
};

namespace NotificationEventHelpers {

NotificationSchedulabilityState CanScheduleBaseEvent(const EventFamily& man,
                                                     NotificationEvent::EventType type);

}  // namespace NotificationEventHelpers
}  // namespace NotificationEvents
