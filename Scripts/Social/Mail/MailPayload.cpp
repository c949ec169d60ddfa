#include "Scripts/Social/Mail/MailPayload.h"

#include <stdexcept>

#include "Engine/Data/Json.h"
#include "Scripts/Social/Mail/InGameMessage.h"

Value MailPayload::AllowedIn(const InGameMessage& mail) {
  using enum InGameMessageType;
  bool isFromPlayer = mail.Type == SendLife || mail.Type == ReplySendLife || mail.Type == TeamLife;
  return isFromPlayer ? ValueMap{{Lives, mail.Payload[Lives]}} : mail.Payload;
}

std::optional<int> MailPayload::IntegerIn(const Value& payload, const char* key) {
  const Value& value = payload[key];
  return value.IsNumber() ? std::optional(value.ToInt()) : std::nullopt;
}

RewardMap MailPayload::RewardsOf(const Value& payload) {
  JsonError error;
  const Value read = ParseJson(payload[RewardMap].ToText("{}"), &error);
  if (error) throw std::runtime_error("no rewards: " + error.text);
  ::RewardMap rewards;
  for (const auto& [item, amount] : read.Entries()) rewards[item] = amount.ToInt();
  return rewards;
}
