#pragma once

struct TeamChatMessageData;

/// Which messages the chat shows.
namespace GuildChatHelpers {

bool CanDisplayChat(const TeamChatMessageData& item);
/// The payload says all that the long line of a filled order needs.
bool IsValidDetailedMessagePayload(const TeamChatMessageData& messageData);

}  // namespace GuildChatHelpers
