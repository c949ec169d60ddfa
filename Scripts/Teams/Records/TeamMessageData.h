#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "Engine/Data/Value.h"
#include "Scripts/App/Core/Utilities/DictionaryUtils.h"
#include "Scripts/Teams/Records/TeamInfo.h"

ENUM(TeamMessageType, INVALID = -1, USER_CHAT, PLAYER_JOINED, PLAYER_LEFT, TASK_COMPLETED,
     PLAYER_KICKED = 5, EVENT_STARTED, EVENT_ENDED, POKE_SENT, PLAYER_PROMOTED, PLAYER_DEMOTED,
     LEADERSHIP_TRANSFERRED, PLAYER_BOUGHT_BAKING_PASS, GLOBAL_LEADERBOARD_START,
     GLOBAL_LEADERBOARD_REWARD, INACTIVE_USER_KICKED)

/// The sender's look at the time.
struct TeamMessageSender : TeamPlayerLook {
  std::string UserId;

  RECORD_OF(TeamPlayerLook, UserId)
};

/// One entry of a team's chat.
struct TeamChatMessageData {
  std::string MessageId;
  TeamMessageSender Sender;
  std::int64_t TimestampMillis = 0;
  std::string Text;
  TeamMessageType Type = TeamMessageType::USER_CHAT;
  std::map<std::string, std::int64_t> ReportedBy;  ///< by user id
  Value Payload;                                   ///< a map that depends on `Type`

  RECORD(MessageId, Sender, TimestampMillis, Text, Type, ReportedBy, Payload)
};

struct TeamLivesRequestResponse {
  std::int64_t TimestampMillis = 0;

  RECORD(TimestampMillis)
};

/// A member's request for lives.
struct TeamLivesRequestData {
  std::int64_t TimestampMillis = 0;
  std::map<std::string, TeamLivesRequestResponse> Received;  ///< the lives sent, by sender

  int ReceivedCount() const { return static_cast<int>(Received.size()); }

  RECORD(TimestampMillis, Received)
};

/// The fetched part of a team's chat.
struct TeamMessageData {
  std::vector<TeamChatMessageData> ChatMessages;             ///< the oldest first
  std::map<std::string, TeamLivesRequestData> LifeRequests;  ///< open ones, by member

  const TeamChatMessageData* LatestChatMessage() const;
  /// Null if no request is open.
  const std::pair<const std::string, TeamLivesRequestData>* LatestLivesRequestValue() const;
  /// Of messages and requests; 0 if there are none.
  std::int64_t LatestMessageTimestamp() const;
  const TeamLivesRequestData* FindLivesRequest(const std::string& userId) const;

  RECORD(ChatMessages, LifeRequests)
};

namespace PayloadHelper {

/// 0 or empty if the payload lacks the key.
template <class T>
T GetValueFromPayload(const TeamChatMessageData& message, std::string_view key) {
  return DictionaryUtils::GetValue<T>(message.Payload.Entries(), key).value_or(T());
}

/// Also reads numbers sent as text; null counts as 0. None if it is no whole number.
std::optional<int> FindWholeNumber(const TeamChatMessageData& message, std::string_view key);

}  // namespace PayloadHelper
