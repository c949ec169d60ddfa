#pragma once

#include "Scripts/App/Core/Events.h"
#include "Scripts/Teams/Records/TeamMessageData.h"

class GuildChatComponent;

/// A request has been answered, and its entry leaves the list.
struct GuildChatUpdatedEvent : GameEvent {
  Ref<GuildChatComponent> View;
};

/// The player has reported a message, and will not see it again.
struct GuildChatReportedEvent : GameEvent {
  TeamChatMessageData ReportedMessage;
};
