#include "Scripts/Teams/Chat/GuildChatHelpers.h"

#include <algorithm>

#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Service/TeamManager.h"

namespace {

bool IsOn(FeatureGates::FeatureType feature) {
  return GameManager::Exists() &&
         !GameManager::Instance()->FeatureGates().IsFeatureDisabled(feature);
}

/// Teammates give a gift when they buy the season pass, to those who are there already.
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
      return IsOn(FeatureGates::FeatureType::GLOBAL_LEADERBOARD_EVENT);
    case PLAYER_BOUGHT_BAKING_PASS:
      return IsOn(FeatureGates::FeatureType::BAKING_PASS_EVENT) && IsGiftForPlayer(item);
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
