#include "Backend/Domains/Friends/Friends.h"

#include "Backend/Domains/Friends/LivesBetweenFriends.h"
#include "Backend/Domains/Friends/Neighbourliness.h"
#include "Backend/Domains/Mail.h"
#include "Backend/Domains/Players.h"
#include "Engine/Data/Json.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/Social/Mail/InGameMessage.h"

namespace Friends {
namespace {

constexpr std::size_t LongestText = 500;

/// The list does not tell who a friend is at the social network. So it names an avatar in place of
/// their photo there, or they would have no face.
Value ListFriends(const Request& request) {
  Value friends = ValueMap();
  for (const std::string& userId : Of(request)) {
    const Value record = Players::RecordOf(request, userId);
    const Value& picture = record["playerIconId"];
    bool isPhoto = picture.ToText() == Constants::PLAYER_ICON_FB;
    friends[userId] = ValueMap{{"PlayerName", record["playerName"]},
                               {"PlayerIcon", record["playerIcon"].ToInt()},
                               {"PlayerIconId", isPhoto ? Value() : picture}};
  }
  return ValueMap{{"friends", friends}};
}

/// Makes the caller and the player who invited them friends. A neighbour's id is no invitation.
Value RegisterInstall(const Request& request) {
  const Value inviter = request.tables.First("SELECT id FROM users WHERE id = ? AND id != ?",
                                             {request.data["REF_ID"].ToText(), request.userId});
  if (!inviter.IsNone()) Befriend(request, inviter.ToText());
  return ListFriends(request);
}

bool IsFriend(const Request& request, const std::string& userId) {
  return !request.tables
              .First("SELECT 1 FROM friendships WHERE user = ? AND friend = ?",
                     {request.userId, userId})
              .IsNone();
}

/// Players can send only lives. A life to oneself comes from Diz, who brings none while enough are
/// waiting.
Value SendMessage(const Request& request) {
  std::string to = request.data["RECIPIENT_ID"].ToText();
  InGameMessage mail{.Type = static_cast<InGameMessageType>(request.data["MESSAGE_TYPE"].ToInt(-1)),
                     .From = request.userId,
                     .Title = request.data["TITLE"].ToText(),
                     .SubTitle = request.data["SUB_TITLE"].ToText(),
                     .Payload = ValueMap{{"Lives", 1}}};
  if (mail.Title.size() + mail.SubTitle.size() > LongestText)
    throw Refusal{StatusCode::InvalidArgument};
  if (mail.Type == InGameMessageType::SendLife) {
    if (!IsFriend(request, to)) throw Refusal{StatusCode::PermissionDenied};
    LivesBetweenFriends::Send(request, to);
  } else if (mail.Type != InGameMessageType::ReplySendLife) {
    throw Refusal{StatusCode::InvalidArgument};
  } else if (to == request.userId) {
    LivesBetweenFriends::Send(request, to);
    if (!Neighbourliness::HasRoom(request)) return {};
  } else {
    LivesBetweenFriends::Answer(request, to);
  }
  Mail::Send(request, to, mail);
  return {};
}

/// Lets neighbours among the caller's friends do what they did meanwhile.
void CatchUp(const Request& request) {
  Neighbourliness::MakeFriends(request);
  Neighbourliness::Route route{.name = "mail to "};
  for (const std::string& userId : Of(request)) route.friends.push_back({userId, userId});
  route.waiting = [&](const Neighbourliness::Route::Friend& by) {
    return Mail::IdsFrom(request, by.userId);
  };
  route.take = [](const Neighbourliness::Route::Friend&, const Value& ids) {
    return FunctionCall{"claimMessages", {{"messageIds", WriteJson(ids)}}};
  };
  route.send = [&](bool isAnswer) {
    auto type = isAnswer ? InGameMessageType::ReplySendLife : InGameMessageType::SendLife;
    return FunctionCall{
        "SEND_FRIEND_MSG",
        {{"RECIPIENT_ID", request.userId},
         {"SUB_TITLE", Localize(isAnswer ? "FB_Reply_Send_Life_Message" : "FB_Send_Life_Message")},
         {"MESSAGE_TYPE", static_cast<int>(type)}}};
  };
  Neighbourliness::CatchUp(request, route);
}

/// Gives a made-up player "friends", and a neighbour who befriended them a week ago.
void SetUp(const Request& request) {
  const std::int64_t week = TimeSpan::Days(7).milliseconds;
  Request then{request.cloud, request.tables, request.userId, request.now - week,
               request.data["record"]};
  const Value friends = request.data["friends"];
  for (const Value& userId : friends.Items()) Befriend(then, userId.ToText());
  Neighbourliness::MeetFirst(then);
}

void Forget(const Request& request) {
  request.tables.Run("DELETE FROM friendships WHERE ? IN (user, friend)", {request.userId});
  LivesBetweenFriends::Forget(request, request.userId);
  Neighbourliness::Forget(request);
}

}  // namespace

Domain Describe() {
  return {
      .name = "friends",
      .tables = {"CREATE TABLE invitations (user TEXT PRIMARY KEY, inviter TEXT)",
                 R"(CREATE TABLE friendships (
                      user TEXT, friend TEXT, time INTEGER, PRIMARY KEY (user, friend));
                    INSERT INTO friendships SELECT user, inviter, 0 FROM invitations;
                    INSERT OR IGNORE INTO friendships SELECT inviter, user, 0 FROM invitations;
                    DROP TABLE invitations)",
                 LivesBetweenFriends::Table},
      .functions = {{"LIST_FRIENDS", ListFriends},
                    {"REGISTER_FRIEND_INSTALL", RegisterInstall},
                    {"SEND_FRIEND_MSG", SendMessage}},
      .catchUp = CatchUp,
      .onSync = Neighbourliness::MeetFirst,
      .setUp = SetUp,
      .forget = Forget,
  };
}

std::vector<std::string> Of(const Request& request) {
  std::vector<std::string> friends;
  for (const Database::Row& row :
       request.tables.Run("SELECT friend FROM friendships WHERE user = ? ORDER BY time, friend",
                          {request.userId})) {
    friends.push_back(row[0].ToText());
  }
  return friends;
}

void Befriend(const Request& request, const std::string& userId) {
  request.tables.Run("INSERT OR IGNORE INTO friendships VALUES (?1, ?2, ?3), (?2, ?1, ?3)",
                     {request.userId, userId, request.now});
}

}  // namespace Friends
