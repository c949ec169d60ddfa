#pragma once

#include "Scripts/App/Core/Events.h"
#include "Scripts/Teams/Records/TeamMessageData.h"

/// A request for lives has all that it can get.
struct GuildChatUpdatedEvent : GameEvent {};

/// The player has reported a message, and will not see it again.
struct GuildChatReportedEvent : GameEvent {
  TeamChatMessageData ReportedMessage;
};
