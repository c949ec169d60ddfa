#pragma once

#include "Scripts/Services/Notifications/NotificationEvent.h"

namespace NotificationEvents {

/// The team event starts, will soon be over, or has ended.
class GuildEvent : public NotificationEvent {
 public:
  explicit GuildEvent(EventType type);
  Verdict CanSchedule() const override;

 private:
  std::int64_t _endTime = 0;
};

/// The player has no order of the team event, or an unfinished one.
class GuildTaskEvent : public NotificationEvent {
 public:
  GuildTaskEvent();
  Verdict CanSchedule() const override;
};

/// The player has been away for so long that the team will soon drop him.
class TeamKickSoonWarning : public NotificationEvent {
 public:
  TeamKickSoonWarning();
};

}  // namespace NotificationEvents
