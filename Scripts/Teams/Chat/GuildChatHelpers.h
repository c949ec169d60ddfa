#pragma once

#include <string>
#include <vector>

struct ChatUIItem;
struct TeamChatMessageData;

/// Which messages the chat shows, and how.
namespace GuildChatHelpers {

bool CanDisplayChat(const TeamChatMessageData& item);
/// The payload says all that the long line of a filled order needs.
bool IsValidDetailedMessagePayload(const TeamChatMessageData& messageData);

/// Those that have a view and can be displayed. Of the news about events only the last of each
/// kind.
std::vector<TeamChatMessageData> DisplayedOf(const std::vector<TeamChatMessageData>& messages);
/// The class that shows an entry; empty for none.
std::string ViewOf(const ChatUIItem& item);

}  // namespace GuildChatHelpers
