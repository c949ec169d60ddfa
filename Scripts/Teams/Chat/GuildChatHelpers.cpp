#include "Scripts/Teams/Chat/GuildChatHelpers.h"

#include <algorithm>
#include <array>
#include <ranges>
#include <set>

#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Chat/ChatUIItem.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace {

/// Buyers of the season pass give a gift to all who are on the team at that time.
bool IsGiftForPlayer(const TeamChatMessageData& message) {
  const std::string& player = AuthManager::Instance().UserId();
  const auto& team = TeamManager::Instance().TeamData();
  const TeamMemberProfile* self = team ? team->FindMember(player) : nullptr;
  if (!self || !team->FindMember(message.Sender.UserId)) return false;
  return message.Sender.UserId == player || message.TimestampMillis >= self->JoinTime;
}

}  // namespace

bool GuildChatHelpers::CanDisplayChat(const TeamChatMessageData& item) {
  using enum TeamMessageType;
  switch (item.Type) {
    case GLOBAL_LEADERBOARD_REWARD:
      return IsFeatureOn(FeatureGates::FeatureType::GLOBAL_LEADERBOARD_EVENT);
    case PLAYER_BOUGHT_BAKING_PASS:
      return IsFeatureOn(FeatureGates::FeatureType::BAKING_PASS_EVENT) && IsGiftForPlayer(item);
    case TASK_COMPLETED:
      return IsValidDetailedMessagePayload(item);
    default:
      return true;
  }
}

bool GuildChatHelpers::IsValidDetailedMessagePayload(const TeamChatMessageData& message) {
  auto isNumber = [&](const char* key) {
    return PayloadHelper::FindWholeNumber(message, key).has_value();
  };
  const ValueMap& payload = message.Payload.Entries();
  return payload.Find("eventId") && payload.Find("icon") &&
         std::ranges::all_of(std::initializer_list{"points", "maxTasksPerUser", "completedTasks"},
                             isNumber);
}

std::vector<TeamChatMessageData> GuildChatHelpers::DisplayedOf(
    const std::vector<TeamChatMessageData>& messages) {
  using enum TeamMessageType;
  constexpr std::array News{EVENT_STARTED, EVENT_ENDED, GLOBAL_LEADERBOARD_REWARD};
  std::vector<TeamChatMessageData> displayed;
  std::set<TeamMessageType> told;
  for (const TeamChatMessageData& message : std::views::reverse(messages)) {
    bool isOld = std::ranges::count(News, message.Type) > 0 && !told.insert(message.Type).second;
    if (!isOld && !message.MessageId.empty() && CanDisplayChat(message) &&
        !ViewOf(ChatUIItem(message)).empty())
      displayed.push_back(message);
  }
  std::ranges::reverse(displayed);
  return displayed;
}

std::string GuildChatHelpers::ViewOf(const ChatUIItem& item) {
  using enum TeamMessageType;
  // Pokes and unknown types have no view.
  static constexpr std::pair<TeamMessageType, const char*> Views[] = {
      {USER_CHAT, "GuildChatTeamListComponent"},
      {TASK_COMPLETED, "GuildChatSystemDetailedListComponent"},
      {EVENT_STARTED, "GuildChatEventInfoComponent"},
      {EVENT_ENDED, "GuildChatEventInfoComponent"},
      {PLAYER_BOUGHT_BAKING_PASS, "GuildChatSeasonPassListComponent"},
      {GLOBAL_LEADERBOARD_REWARD, "GuildChatChampionshipRewardComponent"},
      {PLAYER_JOINED, "GuildChatSystemListComponent"},
      {PLAYER_LEFT, "GuildChatSystemListComponent"},
      {PLAYER_KICKED, "GuildChatSystemListComponent"},
      {PLAYER_PROMOTED, "GuildChatSystemListComponent"},
      {PLAYER_DEMOTED, "GuildChatSystemListComponent"},
      {LEADERSHIP_TRANSFERRED, "GuildChatSystemListComponent"},
      {GLOBAL_LEADERBOARD_START, "GuildChatSystemListComponent"},
      {INACTIVE_USER_KICKED, "GuildChatSystemListComponent"},
  };
  if (item.Type == ChatUIItemType::LivesRequest) return "GuildChatLivesListComponent";
  if (item.Type == ChatUIItemType::JoinRequest) return "GuildChatJoinRequestComponent";
  TeamMessageType type = item.ChatData.Type;
  if (type == USER_CHAT && item.UserId == AuthManager::Instance().UserId())
    return "GuildChatPlayerListComponent";
  auto view = std::ranges::find(Views, type, &std::pair<TeamMessageType, const char*>::first);
  return view == std::end(Views) ? "" : view->second;
}
