#pragma once

#include <cstdint>
#include <limits>
#include <string>

#include "Scripts/Teams/Records/TeamMessageData.h"

ENUM(ChatUIItemType, TeamMessage, LivesRequest, JoinRequest)

/// One entry of the chat list.
struct ChatUIItem {
  ChatUIItemType Type;
  std::int64_t Timestamp;  ///< entries are sorted by it
  std::string UserId;      ///< who writes, or asks for lives or to join

  // Only the member for the type is set.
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
  /// Sorted behind all other entries.
  ChatUIItem(const TeamMemberProfile& applicant, std::string userId)
      : Type(ChatUIItemType::JoinRequest),
        Timestamp(std::numeric_limits<std::int64_t>::max()),
        UserId(std::move(userId)),
        JoinRequest(applicant) {}

  /// The id of a message, or else of the user.
  const std::string& Key() const {
    return Type == ChatUIItemType::TeamMessage ? ChatData.MessageId : UserId;
  }
  /// Whether both stand for one entry.
  bool IsSame(const ChatUIItem& other) const {
    return Type == other.Type && Key() == other.Key() && Timestamp == other.Timestamp;
  }
};
