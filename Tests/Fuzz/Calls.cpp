// What players send to the back end.

#include "Backend/Domains/Purchases.h"
#include "Backend/LocalBackend.h"
#include "Backend/Phone/LocalPhone.h"
#include "Engine/Core/Format.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Time/Dates.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Tests/Engine/TestEngine.h"
#include "Tests/Fuzz/Target.h"

namespace {

/// A back end with two teams. Vera leads a private one with Will in it, and nobody else may change
/// what is theirs. Ann has no team, and Bob leads the other: they send the inputs.
class Square {
  static constexpr std::int64_t HourMs = TimeSpan::Hours(1).milliseconds;

 public:
  explicit Square(bool hasNeighbours) {
    Clock::SetUtc(_start);
    Log::Listen([this](const Log::Entry& entry) {
      if (entry.kind == Log::Kind::Exception) _lastException = entry.text;
    });
    if (hasNeighbours) _backend.Cloud().Village().MoveIn();
    for (const char* user : {"Vera", "Will", "Ann", "Bob"}) {
      _backend.Users().LogIn(user);
      _backend.Users().IssueSecret(user);
      const Value record = ValueMap{{"playerName", user}, {"maxLevelId", 60}};
      Call(user, "dataSync", {{"PLAYER_DATA", WriteJson(record)}});
    }
    Furnish();
    const Value events = _backend.Cloud().Schedule().Events(_start);
    for (const auto& [family, runs] : events.Entries()) {
      if (!runs.Items().empty()) _names["$" + family] = runs.Items().front()["Id"].ToText();
    }
    _lastMail = _backend.Tables().First("SELECT MAX(id) FROM mail");
  }

  void Take(const Value& calls) {
    constexpr std::size_t MostCalls = 12;
    Clock::SetUtc(_start);
    Database::Transaction undone(_backend.Tables());
    const std::string before = Belongings();
    for (std::size_t i = 0; i < std::min(calls.Items().size(), MostCalls); ++i)
      Take(calls.Items()[i].Entries());
    const std::string after = Belongings();
    const auto same = std::ranges::mismatch(before, after).in1 - before.begin();
    Require(after == before, Format("A player has changed what is another's: from {0}\nto {1}",
                                    before.substr(same, 300), after.substr(same, 300)));
    for (const char* user : {"Vera", "Will"}) {
      for (const char* name :
           {"GET_PLAYER_DATA", "LIST_FRIENDS", "LIST_MESSAGES", "teamGetData", "teamGetMessages"})
        Call(user, name);
    }
  }

 private:
  void Furnish() {
    std::string veras = Found("Vera", "Rye Smiles", true);
    Call("Vera", "SET_PUSH_TOKEN", {{"DEVICE_ID", "hers"}, {"TOKEN", "secret"}});
    Value invite = Call("Vera", "teamCreateInvite", {{"teamId", veras}})["inviteCode"];
    Call("Will", "teamJoinRequest", {{"teamId", veras}, {"inviteCode", invite}});
    Call("Will", "teamSendMessage", {{"text", "Hello"}});
    Call("Will", "teamRequestLives");
    std::string receipt =
        Purchases::SignReceipt(_backend.Tables(), "1", LocalPhone::Instance().Package() + ".coins");
    Call("Vera", "validateReceipt", {{"receipt", receipt}});
    _names = {
        {"$veras", veras}, {"$receipt", receipt}, {"$bobs", Found("Bob", "Hay Makers", false)}};
  }

  std::string Found(const std::string& leader, const std::string& name, bool isPrivate) {
    return Call(leader, "teamCreate",
                {{"name", name},
                 {"symbolId", "TEAM_BADGE_3"},
                 {"language", "en"},
                 {"requiresJoinApproval", isPrivate},
                 {"minLevel", 0}})["teamId"]
        .ToText();
  }

  Value Call(const std::string& user, const std::string& name, const ValueMap& data = {}) {
    FunctionReply reply = _backend.Cloud().Answer({name, data}, _backend.Users().IssueToken(user));
    Require(reply.Status == StatusCode::Ok, Format("{0} is refused {1}", user, name));
    return reply.Data;
  }

  void Take(const ValueMap& call) {
    constexpr int MostHours = 200;  // in all, because teams drop members who are away for longer
    auto part = [&](const char* key) { return call.Find(key) ? *call.Find(key) : Value(); };
    std::int64_t later = Clock::Utc() + std::max(0, part("hours").ToInt()) * HourMs;
    Clock::SetUtc(std::min(later, _start + MostHours * HourMs));
    std::string user = part("as").ToText(), name = part("call").ToText();
    bool isKnown = user == "Ann" || user == "Bob";
    FunctionReply reply = _backend.Cloud().Answer(
        {name, Named(part("data")).Entries()}, isKnown ? _backend.Users().IssueToken(user) : user);
    Require(reply.Status != StatusCode::Internal, _lastException);
    bool isOpen = name == "GET_SERVER_TIME" || reply.Status == StatusCode::Unimplemented;
    Require(isKnown || isOpen || reply.Status == StatusCode::Unauthenticated,
            "An answer for nobody");
  }

  /// Replaces names by the ids that they stand for.
  Value Named(Value data) const {
    if (data.IsMap()) {
      for (auto& [key, value] : data.Entries()) value = Named(value);
    } else if (data.IsList()) {
      for (Value& item : data.Items()) item = Named(item);
    } else if (data.IsText()) {
      auto name = _names.find(data.ToText());
      if (name != _names.end()) return name->second;
    }
    return data;
  }

  /// All that the back end stores for Vera and Will, except what the calendar brings: mail, and
  /// messages of the team's events.
  std::string Belongings() {
    std::string all;
    for (const char* sql :
         {"SELECT * FROM records WHERE user IN ('Vera', 'Will')",
          "SELECT * FROM secrets WHERE user IN ('Vera', 'Will')",
          "SELECT * FROM providers WHERE user IN ('Vera', 'Will')",
          "SELECT * FROM purchases WHERE user IN ('Vera', 'Will')",
          "SELECT * FROM push_tokens WHERE user IN ('Vera', 'Will')",
          "SELECT * FROM login_calendars WHERE user IN ('Vera', 'Will')",
          "SELECT * FROM team_members WHERE user IN ('Vera', 'Will') OR team = ?1",
          "SELECT * FROM team_messages WHERE team = ?1 AND type NOT LIKE 'EVENT_%'",
          "SELECT * FROM team_blocks WHERE team = ?1", "SELECT * FROM team_invites WHERE team = ?1",
          "SELECT * FROM team_life_requests WHERE team = ?1",
          "SELECT id, name, description, is_private, min_level FROM teams WHERE id = ?1",
          "SELECT id, json FROM mail WHERE user IN ('Vera', 'Will') AND id <= ?2"}) {
      for (const Database::Row& row : _backend.Tables().Run(sql, {_names.at("$veras"), _lastMail}))
        all += WriteJson(row) + "\n";
    }
    return all;
  }

  TestEngine _engine;
  std::int64_t _start = *Dates::Parse("2027-03-03T12:00");
  LocalBackend _backend{""};
  std::map<std::string, std::string> _names;  // names in inputs, and the ids that they stand for
  Value _lastMail;
  std::string _lastException;
};

void CallAmongPlayers(std::string_view input) {
  static Square& square = *new Square(false);
  square.Take(ParseJson(input));
}

void CallInVillage(std::string_view input) {
  static Square& square = *new Square(true);
  square.Take(ParseJson(input));
}

std::vector<std::string> GoodCalls() {
  return {
      R"([{"as": "Ann", "call": "turboStart", "data": {"economyHash": null, "gameDataHash": null,
            "eventHash": "a", "calendarType": "SEVENDAY"}},
          {"as": "Ann", "call": "dataSync", "data": {"PLAYER_DATA":
            "{\"playerName\": \"Ann\", \"maxLevelId\": 70, \"inventory\": {\"HARD_CURRENCY\": 9}, \"activeEvents\": {}}"}},
          {"as": "Ann", "call": "GET_PLAYER_DATA", "data": {}},
          {"as": "Ann", "call": "findPlayerData", "data": {"filterBy": "id", "value": "Vera"}},
          {"as": "Bob", "call": "findPlayerData", "data": {"filterBy": "FacebookId", "value": "1"}},
          {"as": "Ann", "call": "SET_TOS_ACCEPTED", "data": {}},
          {"as": "Ann", "call": "RESET_PLAYER_DATA", "data": {}}])",
      R"([{"as": "Ann", "call": "validateReceipt", "data": {"receipt": "$receipt", "platform": "android"}},
          {"as": "Ann", "call": "validateReceipt", "data": {"platform": "android", "receipt":
            "{\"purchase\": \"{\\\"transactionId\\\": \\\"1\\\", \\\"productId\\\": \\\"a\\\"}\", \"signature\": \"00\"}"}},
          {"as": "Bob", "call": "SET_PUSH_TOKEN", "data": {"DEVICE_ID": "phone", "TOKEN": "secret"}},
          {"as": "Bob", "call": "CLIENT_ERROR", "data": {"ERRORS": [{"MESSAGE": "a", "CALLSTACK": "b"}]}},
          {"as": "Bob", "call": "getLevelCurve", "data": {"levelId": 7, "variant": null,
            "initialMoves": 25, "initialObjectives": 30}}])",
      R"([{"as": "Ann", "call": "REGISTER_FRIEND_INSTALL", "data": {"REF_ID": "Vera"}},
          {"as": "Ann", "call": "SEND_FRIEND_MSG", "data": {"RECIPIENT_ID": "Vera", "TITLE": "a",
            "SUB_TITLE": "b", "MESSAGE_TYPE": 1, "DATA": "{}"}},
          {"as": "Ann", "call": "SEND_FRIEND_MSG", "data": {"RECIPIENT_ID": "Ann", "TITLE": "a",
            "SUB_TITLE": "b", "MESSAGE_TYPE": 2, "DATA": "{}"}},
          {"as": "Ann", "call": "LIST_FRIENDS", "data": {}},
          {"as": "Ann", "call": "LIST_MESSAGES", "data": {}},
          {"as": "Ann", "call": "claimMessages", "data": {"messageIds": "[\"1\", \"2\", \"9\"]"}}])",
      R"([{"as": "Bob", "call": "getFacebookData", "data": {"accessToken": "a"}},
          {"as": "Bob", "call": "getFacebookAppRequests", "data": {"FB_ACCESS_TOKEN": "a"}},
          {"as": "Bob", "call": "claimFacebookRequests", "data": {"requestIds": "[\"1\"]", "accessToken": "a"}},
          {"as": "Bob", "call": "postFacebookAppRequests", "data": {"message": "a",
            "recipients": "[\"1\"]", "payload": "{\"Type\": 1}"}}])",
      R"([{"as": "Ann", "call": "getEventPartitionId", "data": {"eventId": "$leagueEventConfig"}},
          {"as": "Ann", "call": "postLeaderboardScore", "data": {"eventId": "$leagueEventConfig", "score": 3}},
          {"as": "Ann", "call": "GET_LEADERBOARD", "data": {"EVENT_ID": "$leagueEventConfig", "PARTITION_ID": null}},
          {"as": "Bob", "call": "getEventPartitionId", "data": {"eventId": "$collectionLeagueEventConfig"}},
          {"as": "Bob", "call": "postLeaderboardScore", "data": {"eventId": "$infiniteStreakLeagueEventConfig", "score": 1}},
          {"as": "Bob", "call": "GET_LEADERBOARD", "data": {"EVENT_ID": "$globalTeamEventConfig"}},
          {"as": "Ann", "call": "turboStart", "data": {}, "hours": 200}])",
      R"([{"as": "Ann", "call": "teamSearch", "data": {"currentLevelId": 60, "userLanguage": "en",
            "maxResultCount": 10, "term": "Hay"}},
          {"as": "Ann", "call": "teamGetData", "data": {"teamId": "$veras"}},
          {"as": "Ann", "call": "teamJoinRequest", "data": {"teamId": "$veras", "inviteCode": null}},
          {"as": "Ann", "call": "teamJoinRequest", "data": {"teamId": "$bobs"}},
          {"as": "Ann", "call": "teamSendMessage", "data": {"text": "Good morning"}},
          {"as": "Ann", "call": "teamRequestLives", "data": {}},
          {"as": "Bob", "call": "teamSendLife", "data": {"targetUserId": "Ann"}},
          {"as": "Bob", "call": "teamGetMessages", "data": {"count": 5, "beforeMillis": 1803000000000}},
          {"as": "Bob", "call": "teamPromote", "data": {"teamId": "$bobs", "targetUserId": "Ann"}},
          {"as": "Bob", "call": "teamTransferLeadership", "data": {"teamId": "$bobs", "targetUserId": "Ann"}},
          {"as": "Ann", "call": "teamDemote", "data": {"teamId": "$bobs", "targetUserId": "Bob"}},
          {"as": "Ann", "call": "teamLeave", "data": {}}])",
      R"([{"as": "Bob", "call": "teamUpdate", "data": {"teamId": "$bobs", "name": "New Loaves",
            "description": "We bake", "language": "en", "symbolId": "TEAM_BADGE_2",
            "requiresJoinApproval": true, "minLevel": 10, "blockedUsers": ["Ann"]}},
          {"as": "Ann", "call": "teamJoinRequest", "data": {"teamId": "$bobs"}},
          {"as": "Bob", "call": "teamJoinResponse", "data": {"teamId": "$bobs", "targetUserId": "Ann", "acceptJoinRequest": true}},
          {"as": "Bob", "call": "teamSendPoke", "data": {"targetUserId": "Ann", "messagePayload": {"title": "a", "body": "b"}}},
          {"as": "Bob", "call": "teamReportMessage", "data": {"messageId": "1"}},
          {"as": "Bob", "call": "teamKick", "data": {"teamId": "$bobs", "targetUserId": "Ann"}},
          {"as": "Bob", "call": "teamCreateInvite", "data": {"teamId": "$bobs"}},
          {"as": "Ann", "call": "teamGetInviteData", "data": {"inviteCode": "a"}}])",
      R"([{"as": "Ann", "call": "teamAutoJoin", "data": {"currentLevelId": 60, "userLanguage": "en"}},
          {"as": "Ann", "call": "teamLeave", "data": {}},
          {"as": "Ann", "call": "teamCreate", "data": {"name": "Third One", "requiresJoinApproval": false,
            "language": "en", "symbolId": "TEAM_BADGE_1", "minLevel": 1, "description": "a"}}])",
      R"([{"as": "Bob", "call": "teamEventGetData", "data": {}},
          {"as": "Bob", "call": "teamEventClaimTask", "data": {"eventId": "$teamEventConfig", "taskIndex": 1, "extraCostPaid": false}},
          {"as": "Bob", "call": "teamEventUpdateTaskProgress", "data": {"eventId": "$teamEventConfig", "taskIndex": 1,
            "currentProgress": "{\"BlueGem\": 1000}"}},
          {"as": "Bob", "call": "teamEventClaimTask", "data": {"eventId": "$teamEventConfig", "taskIndex": 2}},
          {"as": "Bob", "call": "teamEventAbandonTask", "data": {"eventId": "$teamEventConfig"}},
          {"as": "Bob", "call": "turboStart", "data": {}, "hours": 150}])",
      R"([{"as": "", "call": "GET_SERVER_TIME", "data": {}}, {"as": "Vera", "call": "GET_PLAYER_DATA", "data": {}}])",
  };
}

using enum Target::Form;

const Targets calls({{"calls", Json, CallAmongPlayers, GoodCalls},
                     {"village", Json, CallInVillage, GoodCalls}});

}  // namespace
