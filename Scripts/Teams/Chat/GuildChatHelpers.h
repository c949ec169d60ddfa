#pragma once

#include <string>
#include <vector>

struct ChatUIItem;
struct TeamChatMessageData;

/// Which messages the chat shows, and how.
namespace GuildChatHelpers {

bool CanDisplayChat(const TeamChatMessageData& item);
/// Whether the payload has all that the detailed line of a filled order needs.
bool IsValidDetailedMessagePayload(const TeamChatMessageData& messageData);

/// The messages that can be displayed. Of news about events, only the last of each kind.
std::vector<TeamChatMessageData> DisplayedOf(const std::vector<TeamChatMessageData>& messages);
/// The class that shows an entry; empty if there is none.
std::string ViewOf(const ChatUIItem& item);

}  // namespace GuildChatHelpers
