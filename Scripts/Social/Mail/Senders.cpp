#include "Scripts/Social/Mail/Senders.h"

#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Social/Mail/InboxItem.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

namespace {

using enum InGameMessageType;

/// By the number of lives in the row. `unnamed` is for several, if the first sender is not known.
struct Titles {
  const char *one, *two, *more, *unnamed;
};
constexpr Titles Sent{"Inbox_FB_Send_Life_Title", "FB_Send_Life_Two", "FB_Send_Life_More",
                      "Send_Life_Unnamed"},
    Answered{"Inbox_FB_Reply_Send_Life_Title", "FB_Reply_Send_Life_Two", "FB_Reply_Send_Life_More",
             "Reply_Send_Life_Unnamed"},
    FromTeam{"Inbox_Team_Send_Life_Title", "Team_Send_Life_Two", "Team_Send_Life_More",
             "Team_Send_Life_Unnamed"};

struct Sender {
  const Titles* titles = nullptr;  // null for other mail
  std::string name;
};

Sender FirstSender(const InboxItem& item) {
  if (const auto* mail = item.First<InGameMailInboxMessage>()) {
    if (mail->Type == TeamLife) {
      bool isKnown = !mail->PlayerName.empty();
      return {&FromTeam, isKnown ? mail->PlayerName : Localize("Inbox_Generic_Friend_Name")};
    }
    bool isLife = mail->Type == SendLife || mail->Type == ReplySendLife;
    return {isLife ? (mail->Type == SendLife ? &Sent : &Answered) : nullptr,
            SocialManager::Instance()->GetInivitedFriendName(mail->From)};
  }
  if (const auto* request = item.First<FacebookInboxMessage>()) {
    return {request->Type == FacebookAppRequestType::Send ? &Sent : &Answered,
            request->From ? request->From->Name() : ""};
  }
  return {};
}

void PutIn(std::string& text, std::string_view token, const std::string& value) {
  if (std::size_t at = text.find(token); at != text.npos) text.replace(at, token.size(), value);
}

}  // namespace

std::string Senders::TitleOf(const InboxItem& item) {
  auto [titles, name] = FirstSender(item);
  if (!titles) return "";
  std::size_t count = item.Messages.size();
  if (count > 1 && name == Localize("Inbox_Generic_Friend_Name")) return Localize(titles->unnamed);
  std::string title = Localize(count == 1 ? titles->one : count == 2 ? titles->two : titles->more);
  PutIn(title, Constants::COUNT_TOKEN, std::to_string(count - 1));
  PutIn(title, Constants::FRIEND_NAME_TOKEN,
        PlayerUtils::NameInText(name));  // last: it may look like a token
  return title;
}

void Senders::GetPicture(const InboxMessage& message, Completion<Asset<Sprite>> callback) {
  SocialManager& social = *SocialManager::Instance();
  if (const auto* mail = dynamic_cast<const InGameMailInboxMessage*>(&message)) {
    if (mail->Type != TeamLife) return social.GetInivitedFriendIcon(mail->From, callback);
    return PlayerUtils::GetPlayerProfileSprite(mail->FacebookId, mail->PlayerIcon,
                                               mail->PlayerIconId, callback);
  }
  const auto* request = dynamic_cast<const FacebookInboxMessage*>(&message);
  if (!request || !request->From) return callback({});
  social.GetFriendTexture(request->From->Id, callback);
}
