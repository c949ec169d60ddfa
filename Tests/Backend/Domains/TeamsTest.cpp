#include "Engine/Core/Format.h"
#include "Engine/Text/Terms.h"
#include "Engine/Time/Dates.h"
#include "Tests/Backend/TestServer.h"

namespace {

using testing::AnyOf;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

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
    SyncAs(user, record);
  }
  /// Adds the team's id if the data has none.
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

  /// These users call the back end every day.
  void LookInUntil(std::int64_t time, const std::vector<std::string>& users) {
    while (Clock::Utc() < time) {
      Clock::SetUtc(std::min(Clock::Utc() + DayMs, time));
      for (const std::string& user : users) CallAs(user, "GET_PLAYER_DATA");
    }
  }
  /// "PLAYER_KICKED Kim! by Lena!" for each chat message about a player.
  std::vector<std::string> Lines(const std::string& user) {
    std::vector<std::string> lines;
    for (const Value& message : CallAs(user, "teamGetMessages").Data["chatMessages"].Items()) {
      if (message["sender"] == ValueMap()) continue;
      const Value& by = message["payload"]["requestingUser"]["playerName"];
      lines.push_back(Format("{0} {1}{2}", message["type"].ToText(),
                             message["sender"]["playerName"].ToText(),
                             by.IsNone() ? "" : " by " + by.ToText()));
    }
    return lines;
  }

  const std::int64_t Start = Clock::Utc();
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
    {"teamJoinRequest", R"({"inviteCode": ""})", Ok, Ok, Ok, Ok, "inviteCode"},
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
    const char* user = each.stranger == Ok ? "Sol" : "Lena";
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

// Joining and leaving.

TEST_F(TeamsTest, SayWhyNobodyCanJoinInTheOrderOfWhatWeighsMost) {
  auto join = [&](const char* user, const char* data = "{}") {
    return Outcome(Send(user, "teamJoinRequest", ParseJson(data)));
  };
  SignUp("Kim", 49);
  SignUp("Ned", 49);
  EXPECT_EQ(join("Mia", R"({"teamId": "nowhere"})"), "team_not_found");
  EXPECT_EQ(join("Kim"), "user_blocked");
  for (int i = 0; i < 26; ++i) {
    SignUp(Format("user{0}", i), 50);
    Call(Format("user{0}", i), "teamJoinRequest");
    Call("Cole", "teamJoinResponse",
         Format(R"({"targetUserId": "user{0}", "acceptJoinRequest": true})", i).c_str());
  }
  EXPECT_EQ(join("Ned"), "user_too_low_level");
  EXPECT_EQ(join("Sol"), "team_full");
  EXPECT_EQ(Outcome(Send("Cole", "teamJoinResponse",
                         ParseJson(R"({"targetUserId": "Ann", "acceptJoinRequest": true})"))),
            "team_full");
}

TEST_F(TeamsTest, TakeWhoLeavesTheirTeamStraightToTheOneThatTheyHaveAskedFor) {
  const std::string other = CallAs("Sol", "teamCreate",
                                   {{"name", "Oat Cakes"},
                                    {"symbolId", "TEAM_BADGE_0"},
                                    {"language", "en"},
                                    {"requiresJoinApproval", false},
                                    {"minLevel", 0}})
                                .Data["teamId"]
                                .ToText();
  auto ask = [&](const char* user) {
    return Outcome(CallAs(user, "teamJoinRequest", {{"teamId", other}}));
  };
  auto teamOf = [&](const char* user) { return CallAs(user, "teamGetData").Data["teamId"]; };
  EXPECT_EQ(ask("Mia"), "user_has_team");
  EXPECT_EQ(teamOf("Mia"), team);
  EXPECT_EQ(CallAs("Mia", "teamLeave").Data["teamId"], other);

  EXPECT_EQ(ask("Max"), "user_has_team");
  Clock::SetUtc(Clock::Utc() + 180'000);
  EXPECT_EQ(CallAs("Max", "teamLeave").Data, ValueMap()) << "Max has asked too long ago";

  EXPECT_EQ(ask("Cole"), "user_has_team");
  CallAs("Sol", "teamUpdate", {{"teamId", other}, {"minLevel", 100}});
  EXPECT_EQ(Outcome(CallAs("Cole", "teamLeave")), "user_too_low_level");
  EXPECT_EQ(teamOf("Cole"), team);
  EXPECT_EQ(ask("Cole"), "user_too_low_level");
}

TEST_F(TeamsTest, KeepAnApplicationUntilItIsAnsweredOrNoLongerNeeded) {
  EXPECT_EQ(Outcome(Send("Ann", "teamJoinRequest", {})), "duplicate_request");
  for (const char* founder : {"Sol", "Kim", "user1"}) {
    SignUp(founder, 60);
    std::string other = CallAs(founder, "teamCreate",
                               {{"name", "Oat Cakes"},
                                {"symbolId", "TEAM_BADGE_0"},
                                {"language", "en"},
                                {"requiresJoinApproval", true},
                                {"minLevel", 0}})
                            .Data["teamId"]
                            .ToText();
    std::string outcome = Outcome(CallAs("Ann", "teamJoinRequest", {{"teamId", other}}));
    EXPECT_EQ(outcome, std::string(founder) == "user1" ? "user_max_pending" : "ok");
  }
  const Value start = CallAs("Ann", "turboStart").Data;
  EXPECT_EQ(start["team"], ValueMap());
  EXPECT_EQ(start["pendingTeamRequests"].Items().size(), 3u);

  constexpr const char* Accept = R"({"targetUserId": "Ann", "acceptJoinRequest": true})";
  EXPECT_EQ(Call("Cole", "teamGetData", R"({"teamId": ""})")["pendingMembers"]["Ann"]["playerName"],
            "Ann!");
  EXPECT_TRUE(Call("Mia", "teamGetData", R"({"teamId": ""})")["pendingMembers"].IsNone());
  Call("Cole", "teamJoinResponse", Accept);
  EXPECT_TRUE(Call("Lena", "teamJoinResponse", Accept)["errorCode"].IsNone()) << "Cole was quicker";
  EXPECT_THAT(CallAs("Ann", "turboStart").Data["pendingTeamRequests"].Items(), IsEmpty());
  EXPECT_EQ(CallAs("Ann", "turboStart").Data["team"]["teamId"], team);
  EXPECT_EQ(Outcome(CallAs("Sol", "teamJoinResponse",
                           {{"teamId", CallAs("Sol", "teamGetData").Data["teamId"]},
                            {"targetUserId", "Ann"},
                            {"acceptJoinRequest", true}})),
            "user_has_other_team");
}

TEST_F(TeamsTest, LetOnlyTheLeadersInviteIntoAPrivateTeam) {
  std::string code = Call("Lena", "teamCreateInvite")["inviteCode"].ToText();
  EXPECT_EQ(Call("Lena", "teamCreateInvite")["inviteCode"], code);
  const Value invite = CallAs("Sol", "teamGetInviteData", {{"inviteCode", code}}).Data;
  EXPECT_EQ(invite["sender"], (ValueMap{{"id", "Lena"}, {"playerName", "Lena!"}}));
  EXPECT_EQ(invite["team"]["teamId"], team);
  auto look = [&](const char* user) {
    return Outcome(CallAs(user, "teamGetInviteData", {{"inviteCode", code}}));
  };
  EXPECT_EQ(look("Kim"), "user_blocked");

  Call("Lena", "teamTransferLeadership", R"({"targetUserId": "Cole"})");
  EXPECT_EQ(look("Sol"), "invite_not_found");
  auto join = [&] {
    return Outcome(Send("Sol", "teamJoinRequest", ValueMap{{"inviteCode", code}}));
  };
  EXPECT_EQ(join(), "invite_not_found");
  Call("Cole", "teamTransferLeadership", R"({"targetUserId": "Lena"})");
  EXPECT_EQ(join(), "ok");
  EXPECT_THAT(Lines("Sol"), Contains("PLAYER_JOINED Sol! by Lena!"));
}

TEST_F(TeamsTest, NoteEveryChangeAndFindANewLeader) {
  Call("Lena", "teamDemote", R"({"targetUserId": "Cole"})");
  Call("Lena", "teamPromote", R"({"targetUserId": "Max"})");
  CallAs("Lena", "teamLeave");
  CallAs("Max", "teamLeave");
  EXPECT_THAT(Lines("Cole"),
              ElementsAre("PLAYER_JOINED Lena!", "PLAYER_JOINED Cole!", "PLAYER_JOINED Mia!",
                          "PLAYER_JOINED Max!", "PLAYER_JOINED Kim!",
                          "PLAYER_PROMOTED Cole! by Lena!", "PLAYER_KICKED Kim! by Lena!",
                          "PLAYER_DEMOTED Cole! by Lena!", "PLAYER_PROMOTED Max! by Lena!",
                          "PLAYER_LEFT Lena!", "LEADERSHIP_TRANSFERRED Max!", "PLAYER_LEFT Max!",
                          "LEADERSHIP_TRANSFERRED Cole!"));
  for (const char* user : {"Cole", "Mia"}) CallAs(user, "teamLeave");
  EXPECT_EQ(Outcome(Send("Sol", "teamJoinRequest", {})), "team_not_found");
  EXPECT_THAT(CallAs("Ann", "turboStart").Data["pendingTeamRequests"].Items(), IsEmpty());
}

TEST_F(TeamsTest, ForgetTheLoginOfWhoHasDisconnectedButNoPortraitOfTheGame) {
  auto sync = [&](const char* portrait, const Value& login) {
    SyncAs("Mia", ValueMap{{"maxLevelId", 60}, {"playerIconId", portrait}, {"FacebookId", login}});
  };
  backend->Users().Link("Mia", FACEBOOK_PROVIDER_ID, "4711");
  Call("Max", "teamRequestLives");
  for (const char* portrait : {"PLAYER_ICON_FB", "PLAYER_ICON_3"}) {
    sync(portrait, "4711");
    Call("Mia", "teamSendMessage", R"({"text": "Hello"})");
    Call("Mia", "teamSendLife", R"({"targetUserId": "Max"})");
  }
  sync("PLAYER_ICON_3", {});
  EXPECT_THAT(Everything(), HasSubstr("4711")) << "a device that has not heard of the login";

  sync("PLAYER_ICON_3", "4711");
  backend->Users().Unlink("Mia", FACEBOOK_PROVIDER_ID);
  sync("PLAYER_ICON_3", {});
  EXPECT_THAT(Everything(), Not(AnyOf(HasSubstr("4711"), HasSubstr("PLAYER_ICON_FB"))));
  EXPECT_THAT(Everything(), HasSubstr("PLAYER_ICON_3"));
}

TEST_F(TeamsTest, OnlyUnblockThroughAnEdit) {
  Call("Lena", "teamUpdate", R"({"blockedUsers": ["Kim", "Sol"]})");
  EXPECT_THAT(CallAs("Lena", "teamGetData").Data["blockedUsers"].Items(), ElementsAre("Kim"));
  EXPECT_TRUE(CallAs("Cole", "teamGetData").Data["blockedUsers"].IsNone());
  Call("Lena", "teamUpdate", R"({"blockedUsers": []})");
  EXPECT_EQ(Outcome(Send("Kim", "teamJoinRequest", {})), "ok");
}

TEST_F(TeamsTest, DropWhoHasBeenAwayForSixteenDays) {
  LookInUntil(Start + 16 * DayMs, {"Cole"});
  EXPECT_EQ(CallAs("Mia", "teamGetData").Data["teamId"], team);
  LookInUntil(Start + 17 * DayMs, {"Cole"});
  EXPECT_EQ(CallAs("Max", "teamGetData").Data, ValueMap());  // even if Max comes back
  const Value left = CallAs("Cole", "teamGetData").Data;
  EXPECT_EQ(left["leaderUserId"], "Cole");
  EXPECT_EQ(left["memberCount"], 2);
  EXPECT_THAT(Lines("Cole"), Contains("INACTIVE_USER_KICKED Lena!"));
}

TEST_F(TeamsTest, WriteOnceToWhomOthersHaveTakenOut) {
  CallAs("Mia", "teamLeave");
  LookInUntil(Start + 18 * DayMs, {"Cole", "Mia"});
  auto lettersTo = [&](const char* user) {
    std::vector<std::string> texts;
    for (const Value& mail : MailOf(user, InGameMessageType::Generic)) {
      if (mail["Title"] == "Rye Smiles") texts.push_back(mail["SubTitle"].ToText());
    }
    return texts;
  };
  EXPECT_THAT(lettersTo("Kim"), ElementsAre(Localize("Mail_Removed_Text")));
  EXPECT_THAT(lettersTo("Lena"), ElementsAre(Localize("Mail_Absent_Text")));
  EXPECT_THAT(lettersTo("Mia"), IsEmpty());
}

// The chat.

TEST_F(TeamsTest, KeepAndPageTheChatInTheOrderInWhichItWasWritten) {
  for (int i = 0; i < 205; ++i) CallAs("Mia", "teamSendMessage", {{"text", Format("{0}", i)}});
  auto read = [&](ValueMap data) {
    std::string texts;
    for (const Value& message : CallAs("Max", "teamGetMessages", data).Data["chatMessages"].Items())
      texts += message["text"].ToText() + " ";
    return texts;
  };
  const Value all = CallAs("Max", "teamGetMessages", {{"afterMillis", 1}}).Data["chatMessages"];
  EXPECT_EQ(all.Items().size(), 200u);
  EXPECT_EQ(all[0]["text"], "5");
  EXPECT_EQ(read({{"count", 3}}), "202 203 204 ");
  EXPECT_EQ(read({{"count", 2}, {"beforeMillis", all[197]["timestampMillis"]}}), "200 201 ");
  EXPECT_EQ(read({{"count", 1}, {"afterMillis", all[197]["timestampMillis"]}}), "203 204 ");
}

TEST_F(TeamsTest, StoreATextAsItIsUpToTheLimitOfTheGame) {
  std::string longest, tower = "u";
  for (int i = 0; i < 140; ++i) longest += "u\u0308";
  for (int i = 0; i < 5000; ++i) tower += "\u0308";
  EXPECT_EQ(Outcome(CallAs("Mia", "teamSendMessage", {{"text", longest}})), "ok");
  for (const std::string& bad : {longest + "!", tower, std::string(), std::string("\xff")})
    EXPECT_NE(Outcome(CallAs("Mia", "teamSendMessage", {{"text", bad}})), "ok");
  const std::string tricky = " <b>'; DROP TABLE teams; --\n{0} ";
  const Value chat = CallAs("Mia", "teamSendMessage", {{"text", tricky}}).Data["chatMessages"];
  EXPECT_EQ(chat.Items().back()["text"], tricky);
}

TEST_F(TeamsTest, HideAReportedMessageFromTheReporterAlone) {
  auto reportedBy = [&](const char* user) {
    return CallAs(user, "teamGetMessages").Data["chatMessages"].Items().back()["reportedBy"];
  };
  const Value chat = CallAs("Mia", "teamSendMessage", {{"text", "Boo"}}).Data["chatMessages"];
  CallAs("Max", "teamReportMessage", {{"messageId", chat.Items().back()["messageId"]}});
  EXPECT_FALSE(reportedBy("Max")["Max"].IsNone());
  EXPECT_EQ(reportedBy("Cole"), ValueMap());
}

TEST_F(TeamsTest, GiveEachRequestForLivesSoManyAndEachTeammateOnce) {
  for (const char* user : {"Ann", "Sol"}) Call(user, "teamJoinRequest");
  for (const char* user : {"Ann", "Sol"})
    Call("Lena", "teamJoinResponse",
         Format(R"({"targetUserId": "{0}", "acceptJoinRequest": true})", user).c_str());
  CallAs("Mia", "teamRequestLives");
  EXPECT_EQ(Outcome(CallAs("Mia", "teamRequestLives")), "FailedPrecondition");
  std::string outcomes;
  for (const char* giver : {"Mia", "Max", "Max", "Lena", "Cole", "Ann", "Sol"})
    outcomes += Outcome(CallAs(giver, "teamSendLife", {{"targetUserId", "Mia"}})) + " ";
  EXPECT_EQ(outcomes, "FailedPrecondition ok FailedPrecondition ok ok ok ok ");
  EXPECT_EQ(CallAs("Max", "teamGetData").Data["members"]["Max"]["livesSentCount"], 1);

  const Value::List mail = MailOf("Mia", InGameMessageType::TeamLife);
  ASSERT_EQ(mail.size(), 5u);
  EXPECT_EQ(mail[0]["Payload"], (ValueMap{{"Lives", 1}}));
  EXPECT_EQ(mail[0]["PlayerName"], "Max!");

  Clock::SetUtc(Clock::Utc() + 4 * HourMs + 1000);
  EXPECT_EQ(CallAs("Max", "teamGetMessages").Data["lifeRequests"], ValueMap());
  EXPECT_EQ(Outcome(CallAs("Mia", "teamRequestLives")), "ok");
  EXPECT_EQ(Outcome(CallAs("Max", "teamSendLife", {{"targetUserId", "Mia"}})), "ok");

  Clock::SetUtc(Clock::Utc() - 30 * DayMs);  // the clock was ahead
  for (const char* outcome : {"ok", "FailedPrecondition"})
    EXPECT_EQ(Outcome(CallAs("Mia", "teamRequestLives")), outcome);
}

TEST_F(TeamsTest, TellOnceASeasonWhoHasBoughtItsPassAndNotAfterIt) {
  auto count = [&] { return std::ranges::count(Lines("Cole"), "PLAYER_BOUGHT_BAKING_PASS Mia!"); };
  auto sync = [&](std::int64_t end) {
    Value record = ValueMap{{"playerName", "Mia!"}, {"PremiumBakingPassExpirationTimeMs", end}};
    SyncAs("Mia", record);
  };
  std::int64_t seasonEnd = Dates::Parse("2023-12-04T08:00").value();
  sync(Start - 1);
  EXPECT_EQ(count(), 0);
  for (int i = 0; i < 2; ++i) sync(seasonEnd);
  EXPECT_EQ(count(), 1);
  LookInUntil(seasonEnd - 1, {"Mia", "Cole"});
  EXPECT_EQ(count(), 1);
  Clock::SetUtc(seasonEnd);
  EXPECT_EQ(count(), 0);
  sync(seasonEnd + 28 * DayMs);
  EXPECT_EQ(count(), 1);
}

}  // namespace
