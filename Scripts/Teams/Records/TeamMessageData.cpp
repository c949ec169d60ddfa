#include "Scripts/Teams/Records/TeamMessageData.h"

#include <algorithm>

#include "Engine/Core/Format.h"

const TeamChatMessageData* TeamMessageData::LatestChatMessage() const {
  return ChatMessages.empty() ? nullptr : &ChatMessages.back();
}

const std::pair<const std::string, TeamLivesRequestData>* TeamMessageData::LatestLivesRequestValue()
    const {
  auto time = [](const auto& request) { return request.second.TimestampMillis; };
  auto latest = std::ranges::max_element(LifeRequests, {}, time);
  return latest == LifeRequests.end() ? nullptr : &*latest;
}

std::int64_t TeamMessageData::LatestMessageTimestamp() const {
  std::int64_t latest = 0;
  if (LatestChatMessage()) latest = std::max(latest, LatestChatMessage()->TimestampMillis);
  if (auto* request = LatestLivesRequestValue())
    latest = std::max(latest, request->second.TimestampMillis);
  return latest;
}

const TeamLivesRequestData* TeamMessageData::FindLivesRequest(const std::string& userId) const {
  auto request = LifeRequests.find(userId);
  return request == LifeRequests.end() ? nullptr : &request->second;
}

std::optional<int> PayloadHelper::FindWholeNumber(const TeamChatMessageData& message,
                                                  std::string_view key) {
  const Value* value = message.Payload.Entries().Find(key);
  int number = 0;
  if (!value) return std::nullopt;
  if (value->IsNone() || ParseNumber(value->ToText(), number)) return number;
  return std::nullopt;
}
