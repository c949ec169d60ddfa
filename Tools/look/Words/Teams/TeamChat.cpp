#include "Backend/Domains/Teams/TeamChat.h"

#include "Backend/Domains/Teams/TeamPasses.h"
#include "Backend/LocalBackend.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Teams/Events/TeamEventData.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Tools/look/Visit.h"

namespace {

CloudFunctions& Cloud() { return LocalBackend::Instance().Cloud(); }

bool IsAnyone(const TeamMemberProfile&) { return true; }

/// The teammate with this number, from 1, among those who are `wanted`.
std::string Teammate(const Argument& number, bool (*wanted)(const TeamMemberProfile&) = IsAnyone) {
  auto index = static_cast<int>(number.Number());
  const auto& team = TeamManager::Instance().TeamData();
  if (team) {
    for (const auto& [userId, profile] : team->Members) {
      bool isOther = userId != AuthManager::Instance().UserId();
      if (isOther && wanted(profile) && --index == 0) return userId;
    }
  }
  number.Refuse("no teammate");
}

void LetSay(Visit&, Arguments words) {
  Cloud().AnswerAs(Teammate(words[0]), PlayerClockManager::CurrentEpoch(),
                   {"teamSendMessage", {{"text", words[1].text}}});
}

void LetAsk(Visit&, Arguments words) {
  Cloud().AnswerAs(Teammate(words[0]), PlayerClockManager::CurrentEpoch(),
                   {"teamRequestLives", {}});
}

/// Somebody with the pass would not buy it again, and the old message may lie far up.
void LetBuyPass(Visit&, Arguments words) {
  auto hasNone = [](const TeamMemberProfile& teammate) { return !teammate.HasSeasonPass(); };
  Cloud().Do(Teammate(words[0], hasNone),
             [](const Request& request) { TeamPasses::Announce(request); });
}

/// About the first teammate. In notes about orders, they have filled their seventh of five.
void Note(Visit&, Arguments words) {
  const auto& event = TeamManager::Instance().TeamEventData();
  ValueMap payload{{"eventId", event ? event->Id : "Old"},
                   {"icon", "Icn_Order_Pie"},
                   {"points", 60},
                   {"maxTasksPerUser", 5},
                   {"rank", 7},
                   {"completedTasks", 7}};
  const auto& members = TeamManager::Instance().TeamData()->Members;
  TeamChat::Message message{
      .type = words[0].text, .userId = members.begin()->first, .payload = payload};
  Cloud().Do(message.userId, [&](const Request& request) {
    TeamChat::Add(request, TeamManager::Instance().TeamId(), message);
  });
}

const Words teamChatWords("The team's chat, which fetches what is new every few seconds",
                          {
                              {"teammate says NUMBER TEXT", "they are numbered from 1", LetSay},
                              {"teammate asks NUMBER", "for lives", LetAsk},
                              {"teammate buys NUMBER", "the season's pass", LetBuyPass},
                              {"team note TYPE", "of the back end: team note EVENT_STARTED", Note},
                          });

}  // namespace
