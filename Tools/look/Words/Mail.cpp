#include "Backend/Domains/Mail.h"

#include "Backend/LocalBackend.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/MailManager.h"
#include "Tools/look/Visit.h"

namespace {

/// "Lives=1,HARD_CURRENCY=50": keys of payloads stand for themselves, all others are items.
Value PayloadOf(const Argument& contents) {
  Value payload = ValueMap(), items = ValueMap();
  std::string_view rest = contents.text;
  while (!rest.empty()) {
    std::string entry(rest.substr(0, rest.find(',')));
    rest.remove_prefix(std::min(entry.size() + 1, rest.size()));
    std::size_t sign = entry.find('=');
    if (sign == entry.npos) contents.Refuse("no list such as Lives=1,HARD_CURRENCY=50");
    std::string key = entry.substr(0, sign), text = entry.substr(sign + 1);
    int number = 0;
    Value value = ParseNumber(text, number) ? Value(number) : Value(text);
    bool isItem = key.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ_0123456789") == key.npos;
    (isItem ? items : payload)[key] = value;
  }
  if (!items.Entries().IsEmpty()) payload["RewardMap"] = WriteJson(items);
  return payload;
}

void PostMail(Visit&, Arguments words) {
  std::string user = AuthManager::Instance().UserId();
  auto type = words[0].As<InGameMessageType>();
  InGameMessage mail{.Type = type,
                     .From = user,
                     .Title = "Tour_Mail_Title",
                     .SubTitle = "Tour_Mail_Text",
                     .Payload = PayloadOf(words[1])};
  LocalBackend::Instance().Cloud().Do(
      user, [&](const Request& request) { Mail::Send(request, user, mail); });
  GameManager::Instance()->MailManager().FetchMail();
}

const Words mailWords("The inbox",
                      {
                          {"mail TYPE CONTENTS",
                           "comes, with items and keys of payloads: mail Generic HARD_CURRENCY=50",
                           PostMail},
                      });

}  // namespace
