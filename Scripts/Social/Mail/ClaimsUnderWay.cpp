#include "Scripts/Social/Mail/ClaimsUnderWay.h"

#include <algorithm>

#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/Friends/FacebookAppRequest.h"
#include "Scripts/Social/Mail/InGameMessage.h"

namespace {

using ListExtensions::Contains;

void RemoveOne(std::vector<std::string>& ids, const std::string& id) {
  if (auto found = std::ranges::find(ids, id); found != ids.end()) ids.erase(found);
}

}  // namespace

template <class Message>
std::string ClaimsUnderWay<Message>::StorageKey() const {
  return _name + "_" + AuthManager::Instance().UserId();
}

template <class Message>
std::vector<Message> ClaimsUnderWay<Message>::Stored() const {
  std::vector<Message> messages;
  const Value stored = ParseJson(PlayerKeyValue::GetStringValue(StorageKey(), "[]"));
  for (const Value& message : stored.Items()) messages.push_back(ToRecord<Message>(message));
  return messages;
}

template <class Message>
void ClaimsUnderWay<Message>::Store(const std::vector<Message>& messages) const {
  if (messages.empty())
    PlayerKeyValue::DeleteValue(StorageKey());
  else
    PlayerKeyValue::SetStringValue(StorageKey(), WriteJson(ToValue(messages)));
}

template <class Message>
void ClaimsUnderWay<Message>::Begin(const std::vector<Message>& messages) {
  std::vector<Message> all = Stored();
  for (const Message& message : messages) {
    _asked.push_back(message.Id);
    if (std::ranges::count(all, message.Id, &Message::Id) == 0) all.push_back(message);
  }
  Store(all);
  PlayerKeyValue::SaveNow();
}

template <class Message>
void ClaimsUnderWay<Message>::End(const Ids& ids, const Ids& paid) {
  for (const std::string& id : ids) RemoveOne(_asked, id);
  std::vector<Message> left = Stored();
  std::erase_if(left, [&](const Message& message) {
    return Contains(paid, message.Id) ||
           (Contains(ids, message.Id) && !Contains(_asked, message.Id));
  });
  Store(left);
  PlayerKeyValue::Save();
}

template <class Message>
void ClaimsUnderWay<Message>::Lose(const Ids& ids) {
  for (const std::string& id : ids) RemoveOne(_asked, id);
}

template <class Message>
std::vector<Message> ClaimsUnderWay<Message>::Unanswered(const Ids& listed) const {
  std::vector<Message> unanswered = Stored();
  std::erase_if(unanswered, [&](const Message& message) {
    return Contains(listed, message.Id) || Contains(_asked, message.Id);
  });
  return unanswered;
}

template class ClaimsUnderWay<InGameMessage>;
template class ClaimsUnderWay<FacebookAppRequest>;
