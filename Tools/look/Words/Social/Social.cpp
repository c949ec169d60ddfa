#include "Backend/Domains/Mail.h"
#include "Backend/LocalBackend.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Social/SocialManager.h"
#include "Tools/look/Visit.h"

namespace {

/// Reads "Lives=1,HARD_CURRENCY=50". Keys in capitals are items, all others go into the payload.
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
  // The first three kinds hold texts, all others the keys of texts.
  auto text = [type](std::string key) {
    return type <= InGameMessageType::ReplySendLife ? Localize(key) : key;
  };
  InGameMessage mail{.Type = type,
                     .From = user,
                     .Title = text("Mail_Weekly_Title"),
                     .SubTitle = text("Mail_Weekly_Text"),
                     .Payload = PayloadOf(words[1]),
                     .PlayerName = "Bramble"};
  LocalBackend::Instance().Cloud().Do(
      user, [&](const Request& request) { Mail::Send(request, user, mail); });
  MailManager::Instance().FetchMail();
}

/// Another player opens this player's link.
void Befriend(Visit&, Arguments words) {
  LocalBackend& backend = LocalBackend::Instance();
  std::string other = backend.Users().Create();
  auto call = [&](const FunctionCall& function) {
    backend.Cloud().Answer(function, backend.Users().IssueToken(other));
  };
  call({"dataSync",
        {{"PLAYER_DATA", WriteJson(ValueMap{{"playerName", words[0].text},
                                            {"playerIcon", 2},
                                            {"playerIconId", "PLAYER_ICON_2"}})}}});
  call({"REGISTER_FRIEND_INSTALL", {{"REF_ID", AuthManager::Instance().UserId()}}});
}

const Words socialWords(
    "The inbox and friends",
    {
        {"mail TYPE CONTENTS",
         "comes, with items and keys of payloads: mail Generic HARD_CURRENCY=50", PostMail},
        {"befriend NAME",
         "another player has followed an invitation; the game hears of it with the next mail",
         Befriend},
        {"connect", "logs in at the social network",
         [](Visit& v, Arguments) {
           AuthManager::Instance().FacebookLogin("Tour");
           v.Await(
               [] { return SocialManager::Instance()->FacebookData ? "" : "It has told nothing"; });
         }},
        {"disconnect", "", [](Visit&, Arguments) { AuthManager::Instance().FacebookLogout(); }},
        {"invite people", "opens the network's own dialog",
         [](Visit&, Arguments) { SocialManager::Instance()->SendFacebookInvite(); }},
        {"login needs STATUS", "the network asks for this once: ForceAuth, RefreshAccessToken ...",
         [](Visit&, Arguments a) {
           LocalBackend::Instance().Network().AskFor(a[0].As<FacebookResponse::Status>());
         }},
    });

}  // namespace
