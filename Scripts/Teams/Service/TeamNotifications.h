#pragma once

#include "Scripts/Services/Notifications/NotificationEvent.h"

namespace NotificationEvents {

/// The team event starts, ends soon, or has ended.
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

/// The team will soon drop the player, who has been away for long.
class TeamKickSoonWarning : public NotificationEvent {
 public:
  TeamKickSoonWarning();
};

}  // namespace NotificationEvents
