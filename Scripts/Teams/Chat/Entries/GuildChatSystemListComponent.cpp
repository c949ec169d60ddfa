#include "Scripts/Teams/Chat/Entries/GuildChatSystemListComponent.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Chat/Entries/Teammate.h"
#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

REGISTER(GuildChatSystemListComponent)
REGISTER(GuildChatSystemDetailedListComponent)

namespace {

using enum TeamMessageType;

enum Backing { Green, Pink };

/// What replaces a line's braces. The subject is the message's sender; a plain one is never golden.
/// The requester has caused the message.
enum class Word { None, Subject, PlainSubject, Requester, MemberRole };

struct Line {
  TeamMessageType type;
  const char* key;
  Word first = Word::None, second = Word::None;
  Backing backing = Green;
};
constexpr Line Lines[] = {
    {PLAYER_JOINED, "Msg_System_Chat_Player_Join_2", Word::Subject},
    {PLAYER_LEFT, "Msg_System_Chat_Player_Left_2", Word::PlainSubject, Word::None, Pink},
    {PLAYER_KICKED, "Guild_Roles_SystemMessage5_New", Word::Requester, Word::PlainSubject},
    {PLAYER_PROMOTED, "Guild_Roles_SystemMessage2_New", Word::Requester, Word::Subject},
    {PLAYER_DEMOTED, "Guild_Roles_SystemMessage3_New", Word::Subject, Word::MemberRole},
    {LEADERSHIP_TRANSFERRED, "Guild_Roles_SystemMessage4_New", Word::Subject},
    {GLOBAL_LEADERBOARD_START, "Guild_Championship_Chat_Copy_Start"},
    {INACTIVE_USER_KICKED, "Guild_Roles_SystemMessage6_Inactive", Word::PlainSubject, Word::None,
     Pink},
};
constexpr Line Invited{PLAYER_JOINED, "Msg_System_Chat_Player_Join_Invite", Word::Requester,
                       Word::Subject};

std::string NameOf(const std::string& userId, const std::string& name, bool canBeGolden) {
  const TeamMemberProfile* member = canBeGolden ? Teammate::Find(userId) : nullptr;
  return PlayerUtils::NameInLists(name, member ? member->PremiumBakingPassExpirationTimeMs : 0);
}

/// Empty if nobody is named.
std::string RequesterName(const TeamChatMessageData& message) {
  const Value* requester = message.Payload.Entries().Find("requestingUser");
  if (!requester) return "";
  auto text = [&](const char* key) {
    return DictionaryUtils::GetValue<std::string>(requester->Entries(), key).value_or("");
  };
  std::string name = text("playerName");
  return name.empty() ? "" : NameOf(text("id"), name, true);
}

const Line* LineOf(const TeamChatMessageData& message) {
  if (message.Type == PLAYER_JOINED && !RequesterName(message).empty()) return &Invited;
  const Line* line = std::ranges::find(Lines, message.Type, &Line::type);
  return line == std::end(Lines) ? nullptr : line;
}

}  // namespace

std::string GuildChatSystemListComponent::SenderName(const TeamChatMessageData& message,
                                                     bool canBeGolden) {
  const TeamMessageSender& sender = message.Sender;
  const TeamMemberProfile* member = Teammate::Find(sender.UserId);
  std::string name = sender.UserId == AuthManager::Instance().UserId()
                         ? TeamPlayerLook::OfPlayer().PlayerName
                     : member ? member->PlayerName
                              : sender.PlayerName;
  if (name.empty()) name = Localize("Inbox_Generic_Friend_Name");  // has deleted the account
  return NameOf(sender.UserId, name, canBeGolden);
}

void GuildChatSystemListComponent::Init(const ChatUIItem& uiItem, bool expandIn) {
  const TeamChatMessageData& message = uiItem.ChatData;
  const Line* line = LineOf(message);
  auto wording = [&](Word word) -> std::string {
    switch (word) {
      case Word::None:
        return "";
      case Word::Subject:
        return SenderName(message);
      case Word::PlainSubject:
        return SenderName(message, false);
      case Word::Requester:
        return RequesterName(message);
      case Word::MemberRole:
        return Localize("Guild_Roles_Member");
    }
  };
  if (line) SetMessage(Localize(line->key, wording(line->first), wording(line->second)));
  _backingImage->SetSprite(_backingSprites.at(line ? line->backing : Green));
  if (expandIn) DelayExpand();
  ComponentController::Init();
}

void GuildChatSystemDetailedListComponent::Init(const ChatUIItem& uiItem, bool expandIn) {
  GuildChatSystemListComponent::Init(uiItem, expandIn);
  ShowOrder(uiItem.ChatData);
}

void GuildChatSystemDetailedListComponent::ShowOrder(const TeamChatMessageData& message) {
  auto text = [&](const char* key) {
    return PayloadHelper::GetValueFromPayload<std::string>(message, key);
  };
  auto number = [&](const char* key) {
    return PayloadHelper::FindWholeNumber(message, key).value_or(0);
  };
  const auto& event = TeamManager::Instance().TeamEventData();
  if (event && event->Id == text("eventId")) {
    ContentManager::Instance()->TryGetSprite(Bind([this](const Asset<Sprite>& icon) {
                                               if (icon) _detailImage->SetSprite(icon);
                                             }),
                                             text("icon"));
  } else {
    _detailImage->SetSprite(_eventOverCheck);
  }
  // Orders beyond the free ones were bought, and count as a bonus.
  int bonus = number("completedTasks") - number("maxTasksPerUser");
  const char* key = bonus > 0 ? "Msg_System_Chat_Player_Complete_Task_Detailed_Bonus"
                              : "Msg_System_Chat_Player_Complete_Task_Detailed_RT";
  SetMessage(Localize(key, SenderName(message), bonus > 0 ? bonus : number("completedTasks"),
                      number("points")));
}
