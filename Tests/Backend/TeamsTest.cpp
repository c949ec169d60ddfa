#include "Engine/Core/Format.h"
#include "Engine/Time/Dates.h"
#include "Tests/Backend/TestServer.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// Lena leads a private team with Cole as co-leader and Mia and Max as members. Ann wants to join,
/// Kim has been kicked, and Sol is a stranger.
class TeamsTest : public ServerTest {
 protected:
  TeamsTest() {
    for (const char* user : {"Lena", "Cole", "Mia", "Max", "Ann", "Kim", "Sol"}) SignUp(user, 60);
    team = Call("Lena", "teamCreate",
                R"({"name": "Rye Smiles", "symbolId": "TEAM_BADGE_3", "language": "en",
                    "requiresJoinApproval": false, "minLevel": 50})")["teamId"]
               .ToText();
    for (const char* user : {"Cole", "Mia", "Max", "Kim"}) Call(user, "teamJoinRequest");
    Call("Lena", "teamPromote", R"({"targetUserId": "Cole"})");
    Call("Lena", "teamKick", R"({"targetUserId": "Kim"})");
    Call("Lena", "teamUpdate", R"({"requiresJoinApproval": true})");
    Call("Ann", "teamJoinRequest");
  }

  void SignUp(const std::string& user, int level) {
    backend->Users().LogIn(user);
    Value record = ValueMap{{"playerName", user + "!"}, {"maxLevelId", level}};
    CallAs(user, "dataSync", {{"PLAYER_DATA", WriteJson(record)}});
  }
  /// With the team's id, if the data names none.
  FunctionReply Send(const std::string& user, const std::string& function, Value data) {
    if (data["teamId"].IsNone()) data["teamId"] = team;
    return CallAs(user, function, data.Entries());
  }
  Value Call(const std::string& user, const std::string& function, const char* data = "{}") {
    return Send(user, function, ParseJson(data)).Data;
  }
  /// "ok", the error code or the status.
  static std::string Outcome(const FunctionReply& reply) {
    if (reply.Status != StatusCode::Ok) return ToText(reply.Status);
    return reply.Data["errorCode"].ToText("ok");
  }
  /// All that the back end knows of teams and their mail.
  std::string Everything() {
    std::string all;
    for (const Database::Row& table :
         backend->Tables().Run("SELECT name FROM sqlite_master WHERE type = 'table' AND "
                               "(name LIKE 'team%' OR name = 'mail') ORDER BY name")) {
      for (const Database::Row& row :
           backend->Tables().Run(("SELECT * FROM " + table[0].ToText()).c_str()))
        all += table[0].ToText() + WriteJson(row) + "\n";
    }
    return all;
  }

  std::string team;
};

struct FunctionCase {
  const char *name, *data;
  const char *stranger, *member, *coLeader, *leader;
  const char* mayLack = "";
};
constexpr const char *Ok = "ok", *Denied = "PermissionDenied", *NoTeam = "FailedPrecondition";
constexpr FunctionCase FunctionCases[] = {
    {"teamGetData", R"({})", Ok, Ok, Ok, Ok},
    {"teamSearch", R"({"term": "rye", "maxResultCount": 5, "userLanguage": "en"})", Ok, Ok, Ok, Ok,
     "term maxResultCount userLanguage"},
    {"teamAutoJoin", R"({"userLanguage": "en"})", "no_team_available", "user_has_team",
     "user_has_team", "user_has_team", "userLanguage"},
    {"teamCreate",
     R"({"name": "Oat Cakes", "symbolId": "TEAM_BADGE_0", "language": "de", "requiresJoinApproval": true, "minLevel": 100, "description": "Hallo"})",
     Ok, "user_has_team", "user_has_team", "user_has_team", "description"},
    {"teamUpdate",
     R"({"name": "Oat Cakes", "symbolId": "TEAM_BADGE_0", "language": "de", "requiresJoinApproval": true, "minLevel": 100, "description": "Hallo", "blockedUsers": []})",
     NoTeam, Denied, Denied, Ok,
     "name symbolId language requiresJoinApproval minLevel description blockedUsers"},
    {"teamJoinRequest", R"({"inviteCode": ""})", Ok, "user_has_team", "user_has_team",
     "user_has_team", "inviteCode"},
    {"teamJoinResponse", R"({"targetUserId": "Ann", "acceptJoinRequest": true})", NoTeam, Denied,
     Ok, Ok},
    {"teamLeave", R"({})", NoTeam, Ok, Ok, Ok},
    {"teamTransferLeadership", R"({"targetUserId": "Cole"})", NoTeam, Denied, Denied, Ok},
    {"teamTransferLeadership", R"({"targetUserId": "Max"})", NoTeam, Denied, Denied, Denied},
    {"teamPromote", R"({"targetUserId": "Max"})", NoTeam, Denied, Ok, Ok},
    {"teamPromote", R"({"targetUserId": "Cole"})", NoTeam, Denied, Denied, Denied},
    {"teamDemote", R"({"targetUserId": "Cole"})", NoTeam, Denied, Denied, Ok},
    {"teamDemote", R"({"targetUserId": "Max"})", NoTeam, Denied, Denied, Denied},
    {"teamKick", R"({"targetUserId": "Max"})", NoTeam, Denied, Ok, Ok},
    {"teamKick", R"({"targetUserId": "Cole"})", NoTeam, Denied, Denied, Denied},
    {"teamKick", R"({"targetUserId": "Lena"})", NoTeam, Denied, Denied, Denied},
    {"teamSendPoke",
     R"({"targetUserId": "Max", "messagePayload": {"title": "", "body": "Come back!"}})", NoTeam,
     Denied, Ok, Ok},
    {"teamSendPoke",
     R"({"targetUserId": "Lena", "messagePayload": {"title": "", "body": "Come back!"}})", NoTeam,
     Denied, Ok, Denied},
    {"teamGetMessages", R"({"count": 10, "beforeMillis": 9000000000000, "afterMillis": 0})", NoTeam,
     Ok, Ok, Ok, "count beforeMillis afterMillis"},
    {"teamSendMessage", R"({"text": "Hello"})", NoTeam, Ok, Ok, Ok},
    {"teamReportMessage", R"({"messageId": "1"})", NoTeam, Ok, Ok, Ok},
    {"teamRequestLives", R"({})", NoTeam, Ok, Ok, Ok},
    {"teamSendLife", R"({"targetUserId": "Max"})", NoTeam, Ok, Ok, Ok},
    {"teamCreateInvite", R"({})", NoTeam, Denied, Denied, Ok},
    {"teamGetInviteData", R"({"inviteCode": "unknown"})", "invite_not_found", "invite_not_found",
     "invite_not_found", "invite_not_found"},
};

TEST_F(TeamsTest, AllowEachFunctionOnlyToWhomItIsForAndChangeNothingForOthers) {
  Call("Max", "teamRequestLives");
  for (const FunctionCase& each : FunctionCases) {
    const std::pair<const char*, const char*> expectations[] = {{"Sol", each.stranger},
                                                                {"Mia", each.member},
                                                                {"Cole", each.coLeader},
                                                                {"Lena", each.leader}};
    for (const auto& [user, expected] : expectations) {
      Database::Transaction undone(backend->Tables());
      std::string before = Everything();
      EXPECT_EQ(Outcome(Send(user, each.name, ParseJson(each.data))), expected)
          << user << ": " << each.name << each.data;
      if (expected != Ok) EXPECT_EQ(Everything(), before) << user << ": " << each.name;
    }
  }
}

TEST_F(TeamsTest, RefuseMissingMistypedAndOversizedValues) {
  Call("Max", "teamRequestLives");
  const std::string before = Everything();
  auto expectRefusal = [&](const FunctionCase& each, const Value& data) {
    Database::Transaction undone(backend->Tables());
    const char* user = each.leader == Ok ? "Lena" : "Sol";
    EXPECT_NE(Outcome(Send(user, each.name, data)), "ok") << each.name << WriteJson(data);
    EXPECT_EQ(Everything(), before) << each.name << WriteJson(data);
  };
  const std::string namesNoTeam =
      "teamSearch teamAutoJoin teamCreate teamLeave teamSendPoke teamGetMessages teamSendMessage "
      "teamReportMessage teamRequestLives teamSendLife teamGetInviteData";
  for (const FunctionCase& each : FunctionCases) {
    const Value good = ParseJson(each.data);
    for (const Value& wrongTeam :
         {Value(7), Value("elsewhere"), Value(std::string(100'000, 'a'))}) {
      Value bad = good;
      bad["teamId"] = wrongTeam;
      if (namesNoTeam.find(each.name) == std::string::npos) expectRefusal(each, bad);
    }
    for (const auto& [key, value] : good.Entries()) {
      Value bad = good;
      if (std::string(each.mayLack).find(key) == std::string::npos) {
        bad.Entries().Remove(key);
        expectRefusal(each, bad);
      }
      bad[key] = value.IsText() ? Value(7) : Value("seven");
      expectRefusal(each, bad);
      if (std::string(each.name) == "teamSearch" || key == "count" || key.ends_with("Millis"))
        continue;
      if (value.IsNumber()) bad[key] = 1LL << 40;
      if (value.IsText()) bad[key] = std::string(100'000, 'a');
      expectRefusal(each, bad);
    }
  }
}

}  // namespace
