#include "Backend/Domains/Friends/AppRequests.h"

#include "Backend/Domains/Claims.h"
#include "Backend/Domains/Friends/LivesBetweenFriends.h"
#include "Backend/Domains/Friends/Neighbourliness.h"
#include "Backend/Server/CloudFunctions.h"
#include "Backend/SocialNetwork/SocialNetwork.h"
#include "Engine/Data/Json.h"
#include "Engine/Text/Terms.h"

namespace AppRequests {
namespace {

using Member = SocialNetwork::Member;
using Type = FacebookAppRequestType;

/// The token's member. Without one, the reply tells the game how to mend its login.
Member Identify(const Request& request, const char* tokenKey) {
  SocialNetwork& network = request.cloud.Network();
  std::string member = network.MemberOfToken(request.data[tokenKey].ToText());
  std::optional<FacebookResponse::Status> wish = network.TakeWish();
  if (!wish && member.empty()) wish = FacebookResponse::Status::RefreshAccessToken;
  if (wish) throw Refusal{StatusCode::Ok, ValueMap{{"status", static_cast<int>(*wish)}}};
  return network.Describe(member);
}

Value ProfileOf(const Member& member) {
  return ValueMap{
      {"id", member.id}, {"first_name", member.firstName}, {"last_name", member.lastName}};
}

Value PictureOf(const Member& member) {
  return ValueMap{{"data", ValueMap{{"url", member.PictureUrl()}}}};
}

Value RequestsFor(const Request& request, const Member& member) {
  Value::List requests;
  for (const Database::Row& row : request.tables.Run(
           "SELECT id, sender, type, message FROM app_requests WHERE recipient = ? ORDER BY id",
           {member.id})) {
    const Value sender = ProfileOf(request.cloud.Network().Describe(row[1].ToText()));
    const Value payload = ValueMap{{"Lives", 1}, {"Type", row[2].ToInt()}, {"From", sender}};
    requests.push_back(ValueMap{{"id", row[0].ToText()},
                                {"message", row[3]},
                                {"data", WriteJson(payload)},
                                {"from", sender}});
  }
  return ValueMap{{"data", requests}};
}

Value GetData(const Request& request) {
  Member own = Identify(request, "accessToken");
  Value::List friends;
  for (const Member& member : request.cloud.Network().FriendsOf(own.id, request.now)) {
    friends.push_back(
        ValueMap{{"id", member.id}, {"name", member.Name()}, {"picture", PictureOf(member)}});
  }
  Value data = ProfileOf(own);
  data["email"] = own.id + "@members.example";
  data["birthday"] = "04/01/1990";
  data["picture"] = PictureOf(own);
  data["friends"] = ValueMap{{"data", friends}};
  data["apprequests"] = RequestsFor(request, own);
  return data;
}

Value GetRequests(const Request& request) {
  return RequestsFor(request, Identify(request, "FB_ACCESS_TOKEN"));
}

/// Leaves out what another device has taken.
Value Claim(const Request& request) {
  std::string own = request.cloud.Network().MemberOfToken(request.data["accessToken"].ToText());
  if (own.empty()) throw Refusal{StatusCode::Unauthenticated};
  Value::List taken;
  const Value ids = ParseJson(request.data["requestIds"].ToText());
  for (const Value& id : ids.Items()) {
    auto found = request.tables.Run(
        "DELETE FROM app_requests WHERE id = ? AND recipient = ? RETURNING sender, type",
        {id.ToText(), own});
    if (found.empty()) {
      if (Claims::IsRepeated(request, "app_requests", id)) taken.push_back(id);
      continue;
    }
    Claims::Note(request, "app_requests", id);
    taken.push_back(id);
    if (static_cast<Type>(found[0][1].ToInt()) == Type::Send)
      LivesBetweenFriends::Take(request, found[0][0].ToText());
  }
  return ValueMap{{"successIds", taken}};
}

/// Returns the reason if the rules forbid this life, otherwise `Ok`.
StatusCode Send(const Request& request, const Member& from, const std::string& to, Type type) {
  try {
    if (type == Type::ReplySend)
      LivesBetweenFriends::Answer(request, to);
    else if (request.cloud.Network().AreFriends(from.id, to, request.now))
      LivesBetweenFriends::Send(request, to);
    else
      return StatusCode::FailedPrecondition;
  } catch (const Refusal& refusal) {
    return refusal.status;
  }
  request.tables.Run(
      "INSERT INTO app_requests (recipient, sender, type, message) VALUES (?, ?, ?, ?)",
      {to, from.id, static_cast<int>(type), request.data["message"].ToText()});
  return StatusCode::Ok;
}

/// Players can send only lives. Skips recipients who must not get one now.
Value Post(const Request& request) {
  constexpr std::size_t LongestText = 500;
  std::optional<Member> own = request.cloud.Network().MemberOf(request.userId);
  auto type = static_cast<Type>(ParseJson(request.data["payload"].ToText())["Type"].ToInt(-1));
  if (!own) throw Refusal{StatusCode::PermissionDenied};
  if ((type != Type::Send && type != Type::ReplySend) ||
      request.data["message"].ToText().size() > LongestText) {
    throw Refusal{StatusCode::InvalidArgument};
  }
  bool isSent = false;
  StatusCode refusal = StatusCode::FailedPrecondition;
  const Value recipients = ParseJson(request.data["recipients"].ToText());
  for (const Value& to : recipients.Items()) {
    StatusCode status = Send(request, *own, to.ToText(), type);
    if (status == StatusCode::Ok)
      isSent = true;
    else
      refusal = status;
  }
  if (!isSent) throw Refusal{refusal};
  return {};
}

// Neighbours.

void CatchUp(const Request& request) {
  SocialNetwork& network = request.cloud.Network();
  std::optional<Member> own = network.MemberOf(request.userId);
  if (!own) return;
  Neighbourliness::Route route{.name = "requests to "};
  for (const Member& member : network.FriendsOf(own->id, request.now))
    route.friends.push_back({member.userId, member.id});
  route.waiting = [&](const Neighbourliness::Route::Friend& by) -> Value {
    Value::List ids;
    for (const Database::Row& row :
         request.tables.Run("SELECT id FROM app_requests WHERE recipient = ? AND sender = ?",
                            {by.address, own->id})) {
      ids.push_back(row[0].ToText());
    }
    return ids;
  };
  route.take = [&](const Neighbourliness::Route::Friend& by, const Value& ids) {
    return FunctionCall{
        "claimFacebookRequests",
        {{"requestIds", WriteJson(ids)}, {"accessToken", network.IssueToken(by.address)}}};
  };
  route.send = [&](bool isAnswer) {
    Type type = isAnswer ? Type::ReplySend : Type::Send;
    return FunctionCall{
        "postFacebookAppRequests",
        {{"message", Localize(isAnswer ? "FB_Reply_Send_Life_Message" : "FB_Send_Life_Message")},
         {"recipients", WriteJson(Value::MakeList({own->id}))},
         {"payload", WriteJson(ValueMap{{"Type", static_cast<int>(type)}})}}};
  };
  Neighbourliness::CatchUp(request, route);
}

void Forget(const Request& request) {
  auto own = request.cloud.Network().MemberOf(request.userId);
  if (!own) return;
  request.tables.Run("DELETE FROM app_requests WHERE ? IN (recipient, sender)", {own->id});
  LivesBetweenFriends::Forget(request, own->id);
}

}  // namespace

Domain Describe() {
  return {
      .name = "appRequests",
      // Ids are never reused, because games remember those that they have paid.
      .tables = {R"(CREATE TABLE app_requests (
                      id INTEGER PRIMARY KEY AUTOINCREMENT, recipient TEXT, sender TEXT,
                      type INTEGER, message TEXT);
                    CREATE INDEX app_requests_of_member ON app_requests (recipient))"},
      .functions = {{"getFacebookData", GetData},
                    {"getFacebookAppRequests", GetRequests},
                    {"claimFacebookRequests", Claim},
                    {"postFacebookAppRequests", Post}},
      .catchUp = CatchUp,
      .forget = Forget,
  };
}

int LivesFor(const Request& request) {
  std::optional<Member> own = request.cloud.Network().MemberOf(request.userId);
  if (!own) return 0;
  return request.tables.First("SELECT COUNT(*) FROM app_requests WHERE recipient = ?", {own->id})
      .ToInt();
}

}  // namespace AppRequests
