#pragma once

#include "Scripts/Services/Notifications/NotificationEvent.h"

// None applies before there are teams.
namespace NotificationEvents {

/// The team's event starts, will soon be over, or has ended.
class GuildEvent : public NotificationEvent {
 public:
  explicit GuildEvent(EventType type) : NotificationEvent(type) {}
};

/// The player has no order of the team's event, or an unfinished one.
class GuildTaskEvent : public NotificationEvent {};

/// The player has been away for so long that the team will soon drop them.
class TeamKickSoonWarning : public NotificationEvent {};

}  // namespace NotificationEvents
