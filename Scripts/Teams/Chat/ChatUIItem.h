#pragma once

#include <cstdint>
#include <limits>
#include <string>

#include "Scripts/Teams/Records/TeamMessageData.h"

ENUM(ChatUIItemType, TeamMessage, LivesRequest, JoinRequest)

/// One entry of the chat list.
struct ChatUIItem {
  ChatUIItemType Type;
  std::int64_t Timestamp;  ///< by which entries are ordered
  std::string UserId;      ///< who writes, or asks for lives or to join

  // What belongs to the type.
  TeamChatMessageData ChatData;
  TeamLivesRequestData LifeData;
  TeamMemberProfile JoinRequest;

  explicit ChatUIItem(const TeamChatMessageData& message)
      : Type(ChatUIItemType::TeamMessage),
        Timestamp(message.TimestampMillis),
        UserId(message.Sender.UserId),
        ChatData(message) {}
  ChatUIItem(const TeamLivesRequestData& request, std::string userId)
      : Type(ChatUIItemType::LivesRequest),
        Timestamp(request.TimestampMillis),
        UserId(std::move(userId)),
        LifeData(request) {}
  /// After all that has a time.
  ChatUIItem(const TeamMemberProfile& applicant, std::string userId)
      : Type(ChatUIItemType::JoinRequest),
        Timestamp(std::numeric_limits<std::int64_t>::max()),
        UserId(std::move(userId)),
        JoinRequest(applicant) {}
};
