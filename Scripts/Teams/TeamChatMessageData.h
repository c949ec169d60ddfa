#pragma once

#include "Engine/Data/Value.h"
#include "Scripts/App/Core/Utilities/DictionaryUtils.h"

/// One entry of a team's chat.
struct TeamChatMessageData {
  ValueMap Payload;  ///< what kinds of messages say beside their text
};

namespace PayloadHelper {

/// 0 or empty for what the payload does not hold.
template <class T>
T GetValueFromPayload(const TeamChatMessageData& message, std::string_view key) {
  return DictionaryUtils::GetValue<T>(message.Payload, key).value_or(T());
}

}  // namespace PayloadHelper
