#pragma once

#include "Scripts/App/Core/Events.h"
#include "Scripts/Teams/Records/TeamMessageData.h"

class GuildChatComponent;

/// An answered request has faded away.
struct GuildChatUpdatedEvent : GameEvent {
  Ref<GuildChatComponent> View;
};

/// The player has reported a message, and will not see it again.
struct GuildChatReportedEvent : GameEvent {
  TeamChatMessageData ReportedMessage;
};
